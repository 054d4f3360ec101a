#include "framework/core/ChronometerFeature.h"

#include <string>

#include "engine/base/Enums.h"
#include "framework/core/TimeModule.h"

namespace framework {

using foundation::AsyncResult;

void ChronometerFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("timeModuleParams", timeModuleParams);
}

ChronometerFeature::ChronometerFeature(const ChronometerFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::Chronometer, "Chronometer Feature"),
      clock(TimeModule::Instance()),
      params(config.timeModuleParams),
      appEvents(appEvents) {}

engine::Task<AsyncResult<>> ChronometerFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    clock.Init(params);
    const ChronometerEventType event = co_await clock.Validate();
    if (event != ChronometerEventType::Validated && event != ChronometerEventType::ValidatedOffline) {
        const int code = static_cast<int>(event);
        const std::string_view name = engine::EnumNames::Of<ChronometerEventType>().NameOf(code);
        co_return AsyncResult<>(code, Name() + ": " + std::string(name));
    }
    pauseHandler = clock.RequestPauseHandler();
    ticks = clock.Ticked.Subscribe([this](const ChronometerTick& tick) { Ticked.Raise(tick); });
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppResumeListener(this);
    co_return AsyncResult<>();
}

void ChronometerFeature::DescribeState(engine::Archive& state) { clock.DescribeState(state); }

}  // namespace framework
