#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "framework/save/format/Save.h"

namespace engine {
class Blowfish;
}

namespace framework {

enum class SaveCodecType { Base64Obsolete, Blowfish };

// Any thread may use a codec.
class SaveCodec {
public:
    virtual ~SaveCodec() = default;

    EncodedSave EncodeSave(const Save& save) const { return {EncodeState(save.AsString())}; }
    // If the bytes are no save, a SaveValidator refuses the result.
    Save DecodeSave(const EncodedSave& encoded) const;

protected:
    virtual std::string EncodeState(std::string_view state) const = 0;
    virtual std::string DecodeState(std::string_view encoded) const = 0;
};

// Blowfish, then Base64. The salt is the cipher's key, 1 to 56 bytes.
class BlowFishSaveCodec : public SaveCodec {
public:
    explicit BlowFishSaveCodec(std::string_view salt);
    ~BlowFishSaveCodec() override;

    std::string EncodeState(std::string_view state) const override;
    std::string DecodeState(std::string_view encoded) const override;  // the text may end with up to seven zero bytes

private:
    const std::unique_ptr<engine::Blowfish> blowFish;
};

// A check value, followed by Base64. The game uses this format only if SaveFeatureConfig::CodecType says so.
class Base64SaveCodec : public SaveCodec {
public:
    explicit Base64SaveCodec(std::string salt) : salt(std::move(salt)) {}

    std::string EncodeState(std::string_view state) const override;
    std::string DecodeState(std::string_view encoded) const override;  // empty when the check value does not fit

private:
    std::string GetSaveMd5(std::string_view input) const;

    const std::string salt;
};

class SaveCodecFactory {
public:
    SaveCodecFactory(SaveCodecType type, std::string salt) : defaultCodecType(type), defaultSalt(std::move(salt)) {}

    std::shared_ptr<const SaveCodec> Create() const { return Create(defaultCodecType, defaultSalt); }
    static std::shared_ptr<const SaveCodec> Create(SaveCodecType type, const std::string& salt);

private:
    const SaveCodecType defaultCodecType;
    const std::string defaultSalt;
};

}  // namespace framework
