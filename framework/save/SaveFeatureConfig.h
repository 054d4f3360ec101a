#pragma once

#include <string>

#include "framework/core/features/FeatureConfig.h"
#include "framework/save/format/SaveCodec.h"

namespace framework {

class SaveFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override {
        archive("salt", Salt)("type", CodecType)("doNotReconnectToTheSaveCloud", DoNotReconnectToTheSaveCloud);
        archive("forwardSaveBlockers", ForwardSaveBlockers);
    }

    std::string Salt = "save";  // the key that encrypts saves on the device and in the cloud; it must never change
    SaveCodecType CodecType = SaveCodecType::Blowfish;
    bool DoNotReconnectToTheSaveCloud = false;
    // True: a SaveBlocker holds back every save of this castle. False: only those that the SaveManager starts.
    bool ForwardSaveBlockers = false;
};

}  // namespace framework
