#pragma once

#include <optional>

#include "engine/phone/GamesService.h"
#include "framework/save/cloud/CloudSaveProvider.h"
#include "framework/save/cloud/SaveSelectionResolver.h"

namespace framework {

// Keeps the save among the saved games of the phone's games service. Of two copies the service keeps the one that was
// played longer, which is here the later save. A save that is later than ours, or of an unknown time, is never
// overwritten before the player has decided so.
class GamesServiceCloudSaveProvider : public CloudSaveProvider, public ISupportsResolution {
public:
    std::string PlayerId() const override { return "1"; }
    bool RequiresPlayerIdCheck() const override { return false; }
    bool RequiresTimerCheck() const override { return true; }
    bool Active() const override { return Connected(); }
    bool Connected() const override;

    engine::Task<bool> Initialize() override;
    engine::Task<> CheckConnection() override { co_return; }
    engine::Task<bool> RestoreConnection() override;

    engine::Task<foundation::AsyncResult<>> Save(EncodedSave save, SaveMetaInfo metaInfo) override;
    engine::Task<foundation::AsyncResult<EncodedSave>> Load(SaveLoadOptions options) override;
    engine::Task<std::int64_t> GetLastSaveTime() override;
    engine::Task<> GiveUpSave() override;
    engine::Task<bool> DeleteSave() override;

    bool CanResolve() const override { return true; }
    engine::Task<SaveSelectionType> Resolve(std::optional<framework::Save> localSave) override;

private:
    // What the service's list says of our save.
    struct Slot {
        int status = 0;                        // not 0: the list could not be had
        std::optional<engine::SavedGame> old;  // written before saves told their time
        std::optional<std::int64_t> time;      // of the latest
        bool isUnknown = false;                // there is one that tells no time
    };

    static engine::Task<engine::GamesAnswer> List();
    engine::Task<Slot> Look();
    engine::Task<engine::GamesAnswer> Open(std::string name);
    engine::Task<engine::GamesAnswer> Commit(engine::SavedGame game, std::string bytes);

    bool initialized = false;
    std::int64_t settledTime = -1;  // the player has given up the cloud's save of this time, or it is ours
    SaveSelectionResolver resolver{*this};
};

}  // namespace framework
