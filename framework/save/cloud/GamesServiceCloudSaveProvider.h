#pragma once

#include "engine/phone/GamesService.h"
#include "framework/save/cloud/CloudSaveProvider.h"

namespace framework {

// Keeps the save among the saved games of the phone's games service. If two phones write at the same moment, the
// service keeps the copy with the longer playing time. The game sends the castle's age as its playing time, so the
// later state of a castle is kept.
class GamesServiceCloudSaveProvider : public CloudSaveProvider {
public:
    std::string PlayerId() const override { return "1"; }
    bool RequiresPlayerIdCheck() const override { return false; }
    bool RequiresTimerCheck() const override { return true; }
    bool Active() const override { return Connected(); }
    bool Connected() const override;

    engine::Task<bool> Initialize() override;
    engine::Task<> CheckConnection() override { co_return; }
    engine::Task<bool> RestoreConnection() override;

    engine::Task<foundation::AsyncResult<>> Save(EncodedSave save, SaveMetaInfo metaInfo,
                                                 MayReplace mayReplace) override;
    engine::Task<foundation::AsyncResult<EncodedSave>> Load(SaveLoadOptions options) override;
    engine::Task<std::int64_t> GetLastSaveTime() override;
    engine::Task<bool> DeleteSave() override;

private:
    static engine::Task<engine::GamesAnswer> List();
    static engine::Task<engine::GamesAnswer> Open(std::string name);
    static engine::Task<engine::GamesAnswer> Read(int handle);
    static engine::Task<engine::GamesAnswer> Delete(int handle);
    static engine::Task<engine::GamesAnswer> Commit(engine::SavedGame game, std::string bytes);

    bool initialized = false;
};

}  // namespace framework
