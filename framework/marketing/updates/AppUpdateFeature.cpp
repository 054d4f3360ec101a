/*
 * Holds back the start of a game that its servers no longer accept, and announces the news of a
 * new version once. InitProcess reads the parameters, asks the backend whether an update is
 * forced, and only then looks for one. The news depends on LastBundleVersion, which is saved with
 * the player's state: StateRead prepares it for new players, and TryShowAlert compares it with the
 * running version and moves it forward.
 */
#include "framework/marketing/updates/AppUpdateFeature.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Version.h"
#include "engine/core/Waits.h"
#include "engine/phone/Device.h"
#include "engine/picture/Sprite.h"
#include "foundation/Logger.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/updates/AppUpdateAlerts.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"

namespace framework {

using engine::UpdateState;
namespace Logger = foundation::Logger;

namespace {

constexpr const char* tag = "AppUpdateFeature";
constexpr const char* nothingSeen = "0";

std::string PresentVersion() { return engine::Device::Get().Data().version; }

}  // namespace

void AppUpdateNewsView::Describe(engine::Archive& archive) {
    archive("Background", Background)("GameIcon", GameIcon)("HeaderColor", HeaderColor);
    archive("DescriptionColor", DescriptionColor)("ChangesColor", ChangesColor);
}

void AppUpdateFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("AutoStartUpdate", AutoStartUpdate)("AppUpdateNewsViewConfig", AppUpdateNewsViewConfig);
}

void AppUpdateFeatureParams::Describe(engine::Archive& archive) {
    archive("show_new_update_alert", ShowNewUpdateAlert);
    archive("show_new_update_alert_for_new_users", ShowNewUpdateAlertForNewUsers);
    archive("header_localization_key", HeaderKey)("description_localization_key", DescriptionKey);
    archive("changes_loc_keys_list", ChangeKeysList);
}

AppUpdateFeature::AppUpdateFeature(const AppUpdateFeatureConfig& config)
    : Feature(FeatureDependencyType::AppUpdate, "AppUpdate Feature"), config(config) {}

std::vector<FeatureDependencyType> AppUpdateFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Alerts, CoreDefaults, ZELK, ZELKFiles};  // the alert gets the store's page from CoreDefaults
}

engine::Task<foundation::AsyncResult<>> AppUpdateFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    // The parameters are read before the early return, because StateRead and TryShowAlert need
    // them even when no update is forced.
    params = ContentFiles::Get().ReadParams<AppUpdateFeatureParams>("app_update_defaults.json");
    const auto* backend = QNGC::Feature<ZELKFeature>();
    // Without a backend, nothing can demand an update, so the game starts.
    if (!backend || !backend->NeedForceUpdate())
        co_return foundation::AsyncResult<>();
    Logger::Log(tag, "Checking for updates");
    const UpdateState found = co_await updater.CheckUpdate();
    // A failed check doesn't hold the player back: it is logged and the start goes on, as it does
    // when no update is found.
    if (found == UpdateState::Failed)
        Logger::Log(tag, "Failed to check app update");
    if (found == UpdateState::Available) {
        OnUpdateDetected();
        // The condition is never true, so the start stays here for good behind the alert.
        co_await engine::Until([] { return false; });
    }
    co_return foundation::AsyncResult<>();
}

void AppUpdateFeature::OnUpdateDetected() {
    // The alert is added before the automatic update is tried. If that update can't start or
    // fails, the failure is only logged and the player still has the store button.
    QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<AppUpdateAlert>());
    if (config.AutoStartUpdate && updater.CanUpdate())
        updater.StartUpdate({}, [](std::int64_t code, const std::string& whyNot) {
            Logger::Log("AppUpdate Feature", "Failed to update app: " + std::to_string(code) + ", " + whyNot);
        });
}

void AppUpdateFeature::DescribeState(engine::Archive& state) {
    // An empty version is written as "0", and the same value is kept in memory, so both agree
    // after saving or reading.
    std::string version = LastBundleVersion.empty() ? nothingSeen : LastBundleVersion;
    state("bundle_ver", version);
    LastBundleVersion = version;
}

void AppUpdateFeature::StateRead(bool found) {
    // A missing record alone doesn't make a new player: it is also missing for someone whose valid
    // save has no state of this feature. Such a player can still see the news. For a truly new
    // one, the running version is noted as seen, unless the parameters allow the alert.
    const bool isNewPlayer = !found && QNGC::Feature<SaveFeature>()->SaveStatus() != SaveStatus::Valid;
    if (isNewPlayer && !params.ShowNewUpdateAlertForNewUsers)
        LastBundleVersion = PresentVersion();
}

bool AppUpdateFeature::TryShowAlert() {
    // The player may have seen the news of a newer version on another device.
    if (engine::VersionNumbers(PresentVersion()) <= engine::VersionNumbers(LastBundleVersion))
        return false;
    // The version is noted even if the alert is switched off. Switching it on later for the same
    // version therefore shows nothing to players who passed this point.
    LastBundleVersion = PresentVersion();
    if (!params.ShowNewUpdateAlert)
        return false;
    const auto alert = std::make_shared<AppUpdateNewsAlert>();
    alert->HeaderKey = params.HeaderKey;
    alert->DescriptionKey = params.DescriptionKey;
    alert->ChangeKeysList = params.ChangeKeysList;
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
    return true;
}

}  // namespace framework
