#pragma once

#include <filesystem>

// The folders for the framework's own data.
namespace foundation::DefaultPaths {

std::filesystem::path TemporaryDirectory();  // its files may be deleted between two runs

constexpr char GameTempPath[] = "GameTemp";
constexpr char EditorPath[] = "Editor";
constexpr char GameCorePath[] = "QN.GameCore";
constexpr char ZelkPath[] = "QN.ZELK";

}  // namespace foundation::DefaultPaths
