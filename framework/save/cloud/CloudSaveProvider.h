#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "framework/save/interfaces/ISaveService.h"

namespace framework {

class CloudSaveProvider {
public:
    virtual ~CloudSaveProvider() = default;

    virtual std::string PlayerId() const = 0;
    virtual bool RequiresPlayerIdCheck() const = 0;
    // True: a save without anything new is sent to this cloud only from time to time.
    virtual bool RequiresTimerCheck() const = 0;
    virtual bool Active() const = 0;
    virtual bool Connected() const = 0;
    virtual std::string SaveName() const { return "saveName"; }

    virtual engine::Task<bool> Initialize() = 0;  // false: this cloud isn't available
    virtual engine::Task<> CheckConnection() = 0;
    virtual engine::Task<bool> RestoreConnection() = 0;  // asks the player to sign in

    // Save() shows `mayReplace` what the cloud has now, and replaces that only if it returns true.
    using MayReplace = std::function<bool(const EncodedSave& there)>;
    virtual engine::Task<foundation::AsyncResult<>> Save(EncodedSave save, SaveMetaInfo metaInfo,
                                                         MayReplace mayReplace) = 0;
    // The data is empty if the cloud has no save.
    virtual engine::Task<foundation::AsyncResult<EncodedSave>> Load(SaveLoadOptions options) = 0;
    // SaveMetaInfo::SaveTime of the cloud's save; -1: there is none, or it is unknown.
    virtual engine::Task<std::int64_t> GetLastSaveTime() = 0;
    virtual engine::Task<bool> DeleteSave() = 0;  // false: there was no save, or it couldn't be deleted
};

}  // namespace framework
