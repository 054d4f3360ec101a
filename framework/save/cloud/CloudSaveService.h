#pragma once

#include <memory>

#include "framework/save/cloud/CloudSaveProvider.h"
#include "framework/save/format/SaveCodec.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {

// The save that survives the device: encoded here, kept by a provider.
class CloudSaveService : public ISaveService, public ISupportsResolution, public ISupportsReset {
public:
    explicit CloudSaveService(std::shared_ptr<const SaveCodec> codec);
    ~CloudSaveService() override;

    bool Active() const override { return provider->Active(); }
    bool PreferOverLocal() const override { return false; }
    SaveLocationType LocationType() const override { return SaveLocationType::Cloud; }
    SaveServiceLoadPriority LoadPriority() const override { return SaveServiceLoadPriority::Cloud; }
    bool SaveOnTimerElapse() const override { return provider->RequiresTimerCheck(); }

    engine::Task<foundation::AsyncResult<>> Save(framework::Save save) override;
    engine::Task<Loaded> Load(SaveLoadOptions options) override;

    bool CanResolve() const override;
    engine::Task<SaveSelectionType> Resolve(std::optional<framework::Save> localSave) override;

    engine::Task<> Discard() override { return provider->GiveUpSave(); }

    CloudSaveProvider& Provider() { return *provider; }

    // Whose save the cloud has got from this device; empty: nobody's.
    static void SavePlayerId(const std::string& playerId);
    static std::string GetSavedPlayerId();

private:
    const std::unique_ptr<CloudSaveProvider> provider;
    const std::shared_ptr<const SaveCodec> codec;
};

}  // namespace framework
