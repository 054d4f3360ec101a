#pragma once

#include <memory>

#include "framework/save/LocalSaveStorage.h"
#include "framework/save/format/SaveCodec.h"
#include "framework/save/format/SaveValidator.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {

// Keeps the save on this device. Save() encodes and writes it in the background.
class LocalSaveService : public ISaveService, public ICanSaveEncodedData {
public:
    LocalSaveService(std::shared_ptr<const SaveCodec> codec, const SaveValidator& validator);

    bool Active() const override { return true; }
    bool PreferOverLocal() const override { return false; }
    SaveLocationType LocationType() const override { return SaveLocationType::Local; }
    SaveServiceLoadPriority LoadPriority() const override { return SaveServiceLoadPriority::Local; }
    bool SaveOnTimerElapse() const override { return false; }

    engine::Task<foundation::AsyncResult<>> Save(framework::Save save) override;
    engine::Task<foundation::AsyncResult<>> Save(EncodedSave encodedSave) override;
    engine::Task<Loaded> Load(SaveLoadOptions options) override;
    foundation::AsyncResult<> SaveNow(const framework::Save& save);  // written when the call returns

    void ClearSaves() { storage->ClearSaves(); }
    void BreakBackupSave(const EncodedSave& rewriteData) { storage->BreakBackupSave(rewriteData); }

private:
    const std::shared_ptr<const SaveCodec> codec;
    const SaveValidator& validator;
    const std::shared_ptr<LocalSaveStorage> storage;  // shared, because a write may outlive this object
};

}  // namespace framework
