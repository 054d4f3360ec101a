#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Encodes texts that are stored on the device, such as downloaded content: a checksum, then the text in Base64. So they
// can't be edited by hand.
namespace framework::zelk::FileCodec {

std::string Encode(std::string_view text);
// Returns nothing if the encoded text was changed.
std::optional<std::string> DecodeFile(std::string_view fileText);
std::optional<std::string> DecodeFileByPath(const std::filesystem::path& path);

}  // namespace framework::zelk::FileCodec
