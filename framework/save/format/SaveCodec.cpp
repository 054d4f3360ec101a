#include "framework/save/format/SaveCodec.h"

#include <array>
#include <optional>

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Blowfish.h"
#include "foundation/Security.h"

namespace framework {

// Also reads saves of the game's first versions, which stored the document without encoding it.
Save SaveCodec::DecodeSave(const EncodedSave& encoded) const {
    if (encoded.EncodedData.starts_with(R"({"gm":)"))
        return Save(encoded.EncodedData);
    return Save(DecodeState(encoded.EncodedData));
}

namespace {
// Must never change, or nobody could read his save.
constexpr std::array<std::uint8_t, 8> vector = {0x4b, 0x1e, 0xc7, 0x52, 0x9a, 0x06, 0xf3, 0x8d};
}  // namespace

BlowFishSaveCodec::BlowFishSaveCodec(std::string_view salt)
    : blowFish(std::make_unique<engine::Blowfish>(salt, vector)) {}
BlowFishSaveCodec::~BlowFishSaveCodec() = default;

std::string BlowFishSaveCodec::EncodeState(std::string_view state) const {
    return engine::ToBase64(blowFish->Encrypt(state));
}

std::string BlowFishSaveCodec::DecodeState(std::string_view encoded) const {
    constexpr std::size_t block = 8;
    std::string bytes = engine::FromBase64(encoded).value_or(std::string(encoded));
    bytes.resize((bytes.size() + block - 1) / block * block);
    return blowFish->Decrypt(bytes);
}

std::string Base64SaveCodec::GetSaveMd5(std::string_view input) const {
    constexpr const char* ownSalt = "q7Vd2mXcT9sLw4RzKf81HbYpNe6GuAj3";
    return foundation::Security::GetMD5Hash(std::string(input) + ownSalt + salt,
                                            foundation::Security::MD5Format::Upper);
}

std::string Base64SaveCodec::EncodeState(std::string_view state) const {
    const std::string text = engine::ToBase64(state);
    return GetSaveMd5(text) + text;
}

std::string Base64SaveCodec::DecodeState(std::string_view encoded) const {
    constexpr std::size_t minLength = 40, digits = 32;
    if (encoded.size() < minLength || GetSaveMd5(encoded.substr(digits)) != encoded.substr(0, digits))
        return {};
    return engine::FromBase64(encoded.substr(digits)).value_or("");
}

std::shared_ptr<const SaveCodec> SaveCodecFactory::Create(SaveCodecType type, const std::string& salt) {
    switch (type) {
        case SaveCodecType::Blowfish:
            return std::make_shared<BlowFishSaveCodec>(salt);
        case SaveCodecType::Base64Obsolete:
            return std::make_shared<Base64SaveCodec>(salt);
    }
    throw engine::Error("Dont use type save codec " + std::to_string(static_cast<int>(type)));
}

}  // namespace framework
