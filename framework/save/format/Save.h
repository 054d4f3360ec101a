#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {
class Archive;
}

namespace framework {

class SaveMetaInfo {
public:
    void Describe(engine::Archive& archive);

    std::int64_t SaveTime = 0;  // when the save was made, in seconds of TimeModule::TotalTime
    float CloudSaveTimer = 0;   // seconds until the cloud gets a save even if the player has done nothing new
    std::string PlayerId;
};

// A save is a document that never changes, so copies share it and other threads may read it.
class Save {
public:
    Save(engine::Json data, SaveMetaInfo metaInfo);
    explicit Save(std::string_view text);  // text: the whole document; if it can't be read, the save isn't Valid()

    const engine::Json& Data() const { return *data; }  // null if the save couldn't be read
    bool Valid() const { return valid; }
    const std::optional<SaveMetaInfo>& MetaInfo() const { return metaInfo; }
    // Also finds the time in saves of older versions, which keep it elsewhere. Empty if it is unknown.
    std::optional<SaveMetaInfo> SaveMetaInfoOrFallback() const { return metaInfo ? metaInfo : RestoreMetaFromSave(); }
    std::optional<SaveMetaInfo> RestoreMetaFromSave() const;

    // Returns a copy of this save that also contains notes of the place that keeps it.
    Save ExtendWithServiceMetaInfo(engine::Json serviceInfo) const;
    const engine::Json& ServiceMetaInfo() const;

    engine::Json BuildJson() const;
    std::string AsString() const;

private:
    std::shared_ptr<const engine::Json> data, serviceMetaInfo;
    std::optional<SaveMetaInfo> metaInfo;
    bool valid = true;
};

struct EncodedSave {
    std::string EncodedData;
};

}  // namespace framework
