#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace foundation::Security {

enum class MD5Format { Standard, Upper, Lower };

std::string GetRandKey();
std::string GetMD5Hash(std::string_view input, MD5Format format);
// Returns the file's signature, such as "a1b2c3-67d7...". If the server has sent the same one, the file is undamaged
// and comes from the server. Throws if the file can't be read.
std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::filesystem::path& fileName);
bool EqualHashes(std::string_view firstHash, std::string_view secondHash);

std::string ToBase64(std::string_view input);
std::string FromBase64(std::string_view input);

}  // namespace foundation::Security
