#pragma once

#include <functional>

#include "framework/core/AppEvents.h"
#include "framework/core/TimeModuleParams.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/ICoreSaveable.h"

namespace framework {

class ChronometerFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    TimeModuleParams timeModuleParams;
};

// Starts the trusted clock (see TimeModule), tells it before all others when the game was away, and keeps its totals in
// the save.
class ChronometerFeature : public Feature, public ICoreSaveable, public IAppPauseListener, public IAppResumeListener {
public:
    ChronometerFeature(const ChronometerFeatureConfig& config, IAppEvents& appEvents);

    int Priority() const override { return AppEventPriority::Chronometer; }
    void OnAppPaused() override { pauseHandler(true); }
    void OnAppResumed() override { pauseHandler(false); }

    std::string SaveKey() const override { return "chrnmtr"; }
    engine::Json GenerateSaveData() override;
    void PrepareFromSave(const engine::Json& data) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const TimeModuleParams params;
    IAppEvents& appEvents;
    std::function<void(bool paused)> pauseHandler;
};

}  // namespace framework
