#include "foundation/Security.h"

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Md5.h"
#include "engine/data/RandomKeys.h"
#include "engine/language/LetterCase.h"
#include "engine/web/RequestKey.h"

namespace foundation::Security {

std::string GetRandKey() {
    constexpr int RandKeyLength = 6;
    return engine::RandomKeys::Get().Hex(RandKeyLength);
}

std::string GetMD5Hash(std::string_view input, MD5Format format) {
    const std::string digits = engine::Md5(input);
    return format == MD5Format::Lower ? digits : engine::ChangeCase(digits, engine::LetterCase::Upper);
}

std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::filesystem::path& fileName) {
    return engine::ContentKey(randKey, secret, engine::Md5OfFile(fileName));
}

bool EqualHashes(std::string_view firstHash, std::string_view secondHash) { return firstHash == secondHash; }

std::string ToBase64(std::string_view input) { return engine::ToBase64(input); }

std::string FromBase64(std::string_view input) {
    if (auto bytes = engine::FromBase64(input))
        return *std::move(bytes);
    throw engine::Error("expected Base64, found \"" + std::string(input.substr(0, 40)) + "\"");
}

}  // namespace foundation::Security
