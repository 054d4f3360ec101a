#include "framework/core/CoreDefaultsFeature.h"

#include <exception>

#include "engine/base/Text.h"
#include "engine/data/Log.h"
#include "engine/phone/Device.h"
#include "foundation/Logger.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

using foundation::PLong;

namespace {

std::string PresentVersion() { return engine::Device::Get().Data().version + " (Android)"; }

template <class Adapter>
void Connect(Adapter*& now, Adapter* next, const std::string& feature, const std::string& which) {
    if (now)
        foundation::Logger::Warning(feature, "Second connect of " + which + " adapter, don't do this.");
    else if (!next)
        foundation::Logger::Warning(feature, "Don't send 'null' for " + which + " adapter");
    else
        now = next;
}

}  // namespace

void CoreDefaultsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("configName", configName)("softCurrencyIconPack", softCurrencyIconPack);
    archive("hardCurrencyIconPack", hardCurrencyIconPack)("scoreIconPack", scoreIconPack);
    archive("subscriptionSprites", subscriptionSprites);
}

CoreDefaultsFeature::CoreDefaultsFeature(const CoreDefaultsFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::CoreDefaults, "CoreDefaults Feature"), config(config), appEvents(appEvents) {}

std::vector<FeatureDependencyType> CoreDefaultsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Chronometer, ZELK, ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> CoreDefaultsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    try {
        params = ContentFiles::Get().ReadParams<CoreParams>(config.configName);
    } catch (const std::exception&) {  // the game can be played with the defaults
        engine::ReportException(Name());
    }
    appEvents.AddAppResumeListener(this);
    co_return foundation::AsyncResult<>();
}

const std::string& CoreDefaultsFeature::ShareLink() const {
    const bool isRussian = engine::SameLetters(foundation::NativeUtils::GetLocaleRegion(), "ru");
    return isRussian ? params.shareLinkRu : params.shareLink;
}

void CoreDefaultsFeature::ConnectGameAdapter(IGameAdapter* game) { Connect(gameAdapter, game, Name(), "game"); }

void CoreDefaultsFeature::ConnectAnalyticsAdapter(IAnalyticsAdapter* analytics) {
    Connect(analyticsAdapter, analytics, Name(), "analytics");
}

void CoreDefaultsFeature::ConnectWithGame(IGameAdapter* game, IAnalyticsAdapter* analytics) {
    ConnectGameAdapter(game);
    if (analytics)
        ConnectAnalyticsAdapter(analytics);
    gameConnected = true;
    CrystalOrders.Resume();
    OnGameConnectedToCore.Raise();
    OnGameConnectedToCore.Clear();
}

std::string CoreDefaultsFeature::PlayerId() const { return gameAdapter ? gameAdapter->PlayerId() : std::string(); }

void CoreDefaultsFeature::CheckForNewSession() {
    TimeModule& clock = TimeModule::Instance();
    if (clock.TimeFromLastSave() <= params.sessionOfflineTime)
        return;
    ++sessionCount;
    clock.ResetSessionTime();
}

void CoreDefaultsFeature::OnAppResumed() {
    if (gameAdapter)
        CheckForNewSession();
}

void CoreDefaultsFeature::DescribeState(engine::Archive& state) {
    state("sncnt", sessionCount)("strt_vrsn", startVersion);
    CrystalOrders.Describe(state);
}

void CoreDefaultsFeature::StateRead(bool found) {
    if (startVersion.empty())
        startVersion = PresentVersion();
    if (!found)
        return;
    CheckForNewSession();
    foundation::Logger::Log(Name(), "Sessions: " + std::to_string(SessionsCount()));
}

}  // namespace framework
