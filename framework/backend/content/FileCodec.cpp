/*
 * Encode and DecodeFile mirror each other through GetSaveMD5, so their layouts must change
 * together. The checksum covers the Base64 body: "Hi" becomes 32 digits and "SGk=", 36 characters.
 */
#include "framework/backend/content/FileCodec.h"

#include "engine/data/Base64.h"
#include "engine/data/Files.h"
#include "foundation/Security.h"

namespace framework::zelk::FileCodec {

namespace {

constexpr std::size_t digits = 32;

std::string GetSaveMD5(std::string_view text) {
    // Must never change, or existing files can't be read.
    constexpr const char* salt = "vR3kLw8ZtQ5nYb1XcJ7mPd0HsFg92A";
    return foundation::Security::GetMD5Hash(std::string(text) + salt, foundation::Security::MD5Format::Upper);
}

}  // namespace

std::string Encode(std::string_view text) {
    const std::string body = engine::ToBase64(text);
    return GetSaveMD5(body) + body;
}

std::optional<std::string> DecodeFile(std::string_view fileText) {
    // The length is tested first because substr throws if the text is shorter than 32. Exactly 32
    // characters are the encoded form of an empty text.
    if (fileText.size() < digits || GetSaveMD5(fileText.substr(digits)) != fileText.substr(0, digits))
        return {};
    return engine::FromBase64(fileText.substr(digits));
}

std::optional<std::string> DecodeFileByPath(const std::filesystem::path& path) {
    const std::optional<std::string> text = engine::Files::Read(path);
    return text ? DecodeFile(*text) : std::nullopt;
}

}  // namespace framework::zelk::FileCodec
