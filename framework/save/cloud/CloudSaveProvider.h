#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "framework/save/interfaces/ISaveService.h"

namespace framework {

// The way to one kind of cloud. It keeps one save for each account.
class CloudSaveProvider {
public:
    virtual ~CloudSaveProvider() = default;

    virtual std::string PlayerId() const = 0;
    virtual bool RequiresPlayerIdCheck() const = 0;
    virtual bool RequiresTimerCheck() const = 0;  // it is not written with every save
    virtual bool Active() const = 0;
    virtual bool Connected() const = 0;
    virtual std::string SaveName() const { return "saveName"; }

    virtual engine::Task<bool> Initialize() = 0;  // false: there is no such cloud
    virtual engine::Task<> CheckConnection() = 0;
    virtual engine::Task<bool> RestoreConnection() = 0;  // asks the player to sign in

    // Nothing is written over before `mayReplace` has looked at it.
    using MayReplace = std::function<bool(const EncodedSave& there)>;
    virtual engine::Task<foundation::AsyncResult<>> Save(EncodedSave save, SaveMetaInfo metaInfo,
                                                         MayReplace mayReplace) = 0;
    virtual engine::Task<foundation::AsyncResult<EncodedSave>> Load(SaveLoadOptions options) = 0;  // empty: none
    virtual engine::Task<std::int64_t> GetLastSaveTime() = 0;  // -1: there is none, or nobody can tell
    virtual engine::Task<bool> DeleteSave() = 0;               // false: it is still there, or there was none
};

}  // namespace framework
