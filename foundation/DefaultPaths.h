/*
 * Declares the directory for temporary files and fixed names for paths, which contain no
 * separators.
 */
#pragma once

#include <filesystem>

namespace foundation::DefaultPaths {

std::filesystem::path TemporaryDirectory();

constexpr char GameTempPath[] = "GameTemp";
constexpr char EditorPath[] = "Editor";
constexpr char GameCorePath[] = "QN.GameCore";
constexpr char ZelkPath[] = "QN.ZELK";

}  // namespace foundation::DefaultPaths
