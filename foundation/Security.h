#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// Digests and random keys: every signed request and every verified file rests on them. Secrets come from the caller.
namespace foundation::Security {

enum class MD5Format { Standard, Upper, Lower };  // the letters among the digits; Standard is upper, too

std::string GetRandKey();  // six hexadecimal digits, fresh for each request
std::string GetMD5Hash(std::string_view input, MD5Format format);
// "a1b2c3-67d7...", the proof that a file is as the server made it. Throws when the file cannot be read.
std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::filesystem::path& fileName);
bool EqualHashes(std::string_view firstHash, std::string_view secondHash);  // letter case counts

std::string ToBase64(std::string_view input);
std::string FromBase64(std::string_view input);  // throws for what is not Base64

}  // namespace foundation::Security
