#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Encodes downloaded parameters on the device: Base64 after a checksum, so that they can't be edited by hand.
namespace framework::zelk::FileCodec {

std::string Encode(std::string_view text);
// Returns the decoded text; nothing if the encoded text was changed.
std::optional<std::string> DecodeFile(std::string_view fileText);
std::optional<std::string> DecodeFileByPath(const std::filesystem::path& path);

}  // namespace framework::zelk::FileCodec
