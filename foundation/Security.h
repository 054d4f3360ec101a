#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// Digests and random keys, with which requests are signed and files are verified. The callers provide the secrets.
namespace foundation::Security {

enum class MD5Format { Standard, Upper, Lower };  // the case of the letters in the digest; Standard is upper case, too

std::string GetRandKey();  // six hexadecimal digits, new for each request
std::string GetMD5Hash(std::string_view input, MD5Format format);
// Returns a text such as "a1b2c3-67d7...", which proves that a file is as the server created it. Throws if the file
// can't be read.
std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::filesystem::path& fileName);
// True: both are the same, also in upper and lower case.
bool EqualHashes(std::string_view firstHash, std::string_view secondHash);

std::string ToBase64(std::string_view input);
std::string FromBase64(std::string_view input);  // throws if the text is invalid

}  // namespace foundation::Security
