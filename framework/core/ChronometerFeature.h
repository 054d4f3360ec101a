#pragma once

#include <cstdint>
#include <functional>

#include "framework/core/AppEvents.h"
#include "framework/core/TimeModule.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

class ChronometerFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    TimeModuleParams timeModuleParams;
};

// Starts the trusted clock (TimeModule) and keeps its totals in the save.
class ChronometerFeature : public Feature, public ICoreSaveable, public IAppPauseListener, public IAppResumeListener {
public:
    ChronometerFeature(const ChronometerFeatureConfig& config, IAppEvents& appEvents);

    std::int64_t ActualTime() const { return TimeModule::ActualTime(); }
    std::int64_t TotalTime() const { return TimeModule::TotalTime(); }
    std::int64_t SessionTime() const { return clock.SessionTime(); }
    std::int64_t OnlineTime() const { return clock.OnlineTime(); }
    std::int64_t AfterResumeTime() const { return clock.AfterResumeTime(); }
    std::int64_t LastSaveTime() const { return clock.LastSaveTime(); }
    std::int64_t TimeFromLastSave() const { return clock.TimeFromLastSave(); }
    bool IsValid() const { return TimeModule::IsValid(); }
    bool IsOffline() const { return clock.IsOffline(); }
    void ResetSessionTime() { clock.ResetSessionTime(); }
    engine::Task<> CheckOffline() { return clock.CheckOffline(); }
    engine::Event<const ChronometerTick&> Ticked;

    int Priority() const override { return AppEventPriority::Chronometer; }
    void OnAppPaused() override { pauseHandler(true); }
    void OnAppResumed() override { pauseHandler(false); }

    std::string SaveKey() const override { return "chrnmtr"; }
    void DescribeState(engine::Archive& state) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    TimeModule& clock;
    const TimeModuleParams params;
    IAppEvents& appEvents;
    std::function<void(bool paused)> pauseHandler;
    engine::Subscription ticks;
};

}  // namespace framework
