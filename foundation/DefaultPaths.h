#pragma once

#include <filesystem>

// The folders of the framework's own data.
namespace foundation::DefaultPaths {

std::filesystem::path TemporaryDirectory();  // what lies there may vanish between two runs

constexpr char GameTempPath[] = "GameTemp";
constexpr char EditorPath[] = "Editor";
constexpr char GameCorePath[] = "QN.GameCore";
constexpr char ZelkPath[] = "QN.ZELK";

}  // namespace foundation::DefaultPaths
