#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "foundation/Block.h"
#include "framework/core/features/Feature.h"

namespace framework {
class ICoreSaveable;
class SaveManager;

enum class SaveStatus { NotFound, Valid };

// Owns the player's progress: loads it when the framework starts, hands each part to its owner, and writes all of it.
class SaveFeature : public Feature {
public:
    SaveFeature();
    ~SaveFeature() override;

    bool WaitsFor(const Feature& other) const override;  // everybody who saves

    void Save();
    void PostInit();           // the player has agreed to everything: from now on it saves by itself
    void Tick(float seconds);  // once a frame

    framework::SaveManager* SaveManager() const { return saveManager.get(); }  // none before the save was loaded
    framework::SaveStatus SaveStatus() const { return status; }                // of what was loaded

    engine::Event<std::int64_t, const std::string&> SaveFailed;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void ReadSave(const engine::Json& save);
    engine::Json GenerateSave();

    std::vector<ICoreSaveable*> saveables;
    std::unique_ptr<engine::Json> features;  // as loaded
    std::unique_ptr<framework::SaveManager> saveManager;
    framework::SaveStatus status = SaveStatus::NotFound;
};

}  // namespace framework
