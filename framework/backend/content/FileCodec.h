#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// How downloaded parameters lie on the device: Base64 behind a check value, so that nobody edits them by hand.
namespace framework::zelk::FileCodec {

std::string Encode(std::string_view text);
std::optional<std::string> DecodeFile(std::string_view fileText);  // nothing when it was changed
std::optional<std::string> DecodeFileByPath(const std::filesystem::path& path);

}  // namespace framework::zelk::FileCodec
