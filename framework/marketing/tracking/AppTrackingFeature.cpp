/*
 * Decides whether the player may be asked about tracking now, carries out the question and passes
 * the outcome to the trackers, attribution and analytics. Request is the centre: WhyNotNow can
 * refuse first, and then the provider's status chooses between ending, the game's alert and the
 * phone's question. The alert's answer comes back through Approve or Delay, which complete the
 * wait in ShowAlert. The parameters start out disabled, so no question gets past WhyNotNow until
 * InitProcess or a patch has filled them. Part of the state is kept both in the save and in the
 * device's preferences.
 */
#include "framework/marketing/tracking/AppTrackingFeature.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/Waits.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/picture/Sprite.h"
#include "foundation/Logger.h"
#include "foundation/patching/JsonPatcher.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/analytics/AnalyticsFeature.h"
#include "framework/marketing/tracking/AppTrackingAlert.h"
#include "framework/marketing/tracking/AppTrackingAnalyticsExtensions.h"

namespace framework {

using foundation::AsyncResult;

namespace {

// Used for the preferences and also for the save in DescribeState, so changing it would lose the
// stored time in both places.
constexpr const char* previousAlertTimeKey = "prvs_alrt_tm";
constexpr const char* systemAlertShownKey = "sstm_alrt_shwn";
constexpr const char* hasAdvertisingIdKey = "has_idfa";

}  // namespace

void AppTrackingFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("patchName", patchName)("paramsFileName", paramsFileName);
    archive("appTrackingAlertParams", appTrackingAlertParams);
}

void AppTrackingAlertParams::Describe(engine::Archive& archive) {
    archive("appNameKey", appNameKey)("iconSprite", iconSprite);
}

// These keys are the ones in the file named by paramsFileName, and a patch to that file must use
// them too.
void AppTrackingParameters::Describe(engine::Archive& archive) {
    archive("enabled", Enabled)("version", Version)("time_between_alerts", TimeBetweenAlerts);
    archive("min_online_time", MinOnlineTime)("min_offline_time", MinOfflineTime)("min_session_time", MinSessionTime);
    archive("skip_game_alert", SkipGameAlert)("request_on_init", RequestAuthorizationOnInit);
    archive("repeat_attribution_check", RepeatAttributionCheckOnApprovedTracking);
}

AppTrackingFeature::AppTrackingFeature(const AppTrackingFeatureConfig& config)
    : Feature(FeatureDependencyType::AppTracking, "AppTracking Feature"),
      config(config),
      provider(AppTrackingProviderFactory::Create()) {
    ReadPreferences();
}

std::vector<FeatureDependencyType> AppTrackingFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Alerts, Analytics, Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<AsyncResult<>> AppTrackingFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    parameters = ContentFiles::Get().ReadParams<AppTrackingParameters>(config.paramsFileName);
    // Attribution and the first status update wait for this event, so InitProcess can finish
    // before either has run.
    QNGC::Feature<GDPRFeature>()->OnChecked.Connect(this, [this] {
        installTracking.ProcessAttribution();
        routines.Start(UpdateAppTrackingStatus());
    });
    co_return AsyncResult<>();
}

void AppTrackingFeature::ReadPreferences() {
    const engine::Preferences& device = engine::Preferences::Get();
    state.PreviousAlertTime = static_cast<std::int64_t>(device.GetFloat(previousAlertTimeKey));
    state.SystemAlertShown = device.GetInt(systemAlertShownKey) == 1;
    // The default -1 tells "never stored" from a stored 0. In the first case HasAdvertisingId
    // stays empty, and UpdateAppTrackingStatus takes its first result for a change.
    if (const int hasId = device.GetInt(hasAdvertisingIdKey, -1); hasId >= 0)
        state.HasAdvertisingId = hasId == 1;
}

void AppTrackingFeature::WritePreferences() const {
    engine::Preferences& device = engine::Preferences::Get();
    device.Set(previousAlertTimeKey, static_cast<float>(state.PreviousAlertTime));
    device.Set(systemAlertShownKey, static_cast<int>(state.SystemAlertShown));
    if (state.HasAdvertisingId)
        device.Set(hasAdvertisingIdKey, static_cast<int>(*state.HasAdvertisingId));
    device.Flush();
}

// The time of the last question is also stored on the device, so that its owner isn't asked again too soon if he starts
// a new game.
void AppTrackingFeature::DescribeState(engine::Archive& save) {
    std::int64_t previousAlertTime = save.Reading() ? 0 : state.PreviousAlertTime;
    save(previousAlertTimeKey, previousAlertTime)("alrt_vw_cnt", state.AlertViewCount);
    save("allwd_earlr_in_alrt", state.AllowedEarlierInAlert);
    // The later time wins. If the device remembers 5000 and a new game's save gives 0, 5000 stays
    // and the waiting time goes on; when writing, both values are equal and nothing changes.
    state.PreviousAlertTime = std::max(state.PreviousAlertTime, previousAlertTime);
    if (!save.Reading())
        WritePreferences();
}

bool AppTrackingFeature::ApplyConfigurationPatch(const engine::Json& patch) {
    try {
        const std::string& name = config.paramsFileName;
        // The patch is applied to the text of the file and not to the parameters in use, so a
        // second patch replaces the first instead of adding to it.
        const auto patched =
            foundation::JsonPatcher::ApplyTo(engine::ParseJson(ContentFiles::Get().ReadText(name), name), patch);
        if (patched.IsSuccess()) {
            AppTrackingParameters next;
            // Read into a separate object, so that an exception halfway leaves the present
            // parameters as they were.
            engine::JsonReader(patched.Result(), name).Any(next);
            parameters = std::move(next);
            return true;
        }
    } catch (const std::exception&) {
        // Goes on to the error message below, so an exception and a patch that can't be applied
        // both end in false.
        engine::ReportException(Name());
    }
    foundation::Logger::Error(Name(), "Failed to apply configuration patch.");
    return false;
}

engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingFeature::GetAppTrackingStatus() {
    return provider->GetAppTrackingStatusAsync();
}

engine::Task<AsyncResult<std::string>> AppTrackingFeature::GetAdvertisingId() {
    return provider->GetAdvertisingIdAsync();
}

engine::Task<AppTrackingStatus> AppTrackingFeature::GetStatusAsync() {
    const auto status = co_await GetAppTrackingStatus();
    // A failed request looks the same as an undecided player here; callers who must tell them
    // apart use GetAppTrackingStatus.
    co_return status.Success() ? status.Result() : AppTrackingStatus::Undefined;
}

engine::Task<bool> AppTrackingFeature::GetSettingsControlEnableStatus() {
    if (!Enabled())
        co_return false;
    const auto status = co_await GetAppTrackingStatus();
    co_return status.Success() && status.Result() == AppTrackingStatus::Denied;
}

void AppTrackingFeature::ResetRequestTimer() {
    state.PreviousAlertTime = std::max<std::int64_t>(1, TimeModule::TotalTime());  // at least 1, because 0 means never
}

engine::Task<> AppTrackingFeature::TryToStartInitRequest() {
    if (const auto status = co_await GetAppTrackingStatus(); status.Success()) {
        bool isAuthorized = status.Result() == AppTrackingStatus::Authorized;
        // Only an undecided player is asked here. Passing true drops the three minimum times, but
        // Request still checks Enabled and the time since the last alert.
        if (parameters.RequestAuthorizationOnInit && status.Result() == AppTrackingStatus::Undefined)
            isAuthorized = AppTrackingAlertRequestStatusExtensions::IsTrackingAuthorized(co_await Request(true));
        if (isAuthorized)
            Follow(true);
    }
    // Raised on every path, also when the status request failed or nobody was asked, so listeners
    // can go on in each case.
    OnInitRequestFinished.Raise();
}

engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::TryToRequestAppTrackingAuthorization() {
    return Request(false);
}

// Returns the first reason against asking, or an empty optional if there is none. The order
// matters when several apply: a disabled feature always answers Disabled, whatever the times are.
std::optional<AppTrackingAlertRequestStatus> AppTrackingFeature::WhyNotNow(bool isStart) const {
    const TimeModule& clock = TimeModule::Instance();
    const std::int64_t now = TimeModule::TotalTime();
    if (!parameters.Enabled)
        return Status::Disabled;
    if (!isStart && clock.OnlineTime() < parameters.MinOnlineTime)
        return Status::NotEnoughOnlineTime;
    if (!isStart && now < parameters.MinOfflineTime)
        return Status::NotEnoughOfflineTime;
    if (!isStart && clock.SessionTime() < parameters.MinSessionTime)
        return Status::NotEnoughSessionTime;
    // With TimeBetweenAlerts 86400 and a last alert at 10000, the player is refused at 50000, as
    // only 40000 seconds have passed, and can be asked again from 96400 on. A previous time of 0
    // skips the check.
    if (state.PreviousAlertTime > 0 && now - state.PreviousAlertTime < parameters.TimeBetweenAlerts)
        return Status::NotEnoughTimePassedFromPreviousAttempt;
    return {};
}

engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::Request(bool isStart) {
    if (const auto whyNot = WhyNotNow(isStart))
        co_return *whyNot;
    const auto status = co_await GetAppTrackingStatus();
    if (!status.Success())
        co_return Status::StatusRequestFailed;
    switch (status.Result()) {
        case AppTrackingStatus::Restricted:
            co_return Status::AppTrackingRestricted;
        case AppTrackingStatus::Authorized:
            co_return Status::AppTrackingAuthorized;
        case AppTrackingStatus::Denied:
            // The alert is given true so that approval leads to the phone's settings.
            // SkipGameAlert is looked at only after this switch, so a player who has refused sees
            // the alert even if it is set.
            co_return co_await ShowAlert(true);
        case AppTrackingStatus::Undefined:
            break;
    }
    if (!parameters.SkipGameAlert)
        co_return co_await ShowAlert(false);
    // ShowAlert, which otherwise restarts the timer, is passed over here; without this line the
    // question wouldn't count for TimeBetweenAlerts or AuthorizationRequestedEarlier.
    ResetRequestTimer();
    co_return co_await RequestAppTrackingAuthorization();
}

engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::ShowAlert(bool shouldOpenSystemSettings) {
    // The time counts from the showing of the alert and not from its answer, so a player who puts
    // off the decision also gets the full pause.
    ResetRequestTimer();
    // Raised before the report, which sends this count: the first alert is reported as 1.
    ++state.AlertViewCount;
    Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingAlertView);
    const auto alert = std::make_shared<AppTrackingAlert>(config.appTrackingAlertParams);
    alert->handlerSubject.ShouldOpenSystemSettings = shouldOpenSystemSettings;
    // Approve is a task with waits of its own, so the alert's handler only starts it in routines;
    // Delay has nothing to wait for and runs at once.
    alert->approveHandler = [this](AppTrackingAlertQuery query) { routines.Start(Approve(std::move(query))); };
    alert->decisionDelayHandler = [this](AppTrackingAlertQuery query) { Delay(std::move(query)); };
    const auto answered = alert->handlerSubject.CompletionSource;
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
    // Waits until Approve or Delay completes the query, so each path through those two has to end
    // in Complete.
    co_return co_await answered;
}

void AppTrackingFeature::Delay(AppTrackingAlertQuery query) {
    Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingDecisionDelayed);
    query.CompletionSource.Complete(Status::AppTrackingDecisionDelayed);
}

engine::Task<> AppTrackingFeature::Approve(AppTrackingAlertQuery query) {
    state.AllowedEarlierInAlert = true;
    Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingApproved);
    // The phone's settings are for a player who has already refused; an undecided one gets the
    // phone's own question.
    const Status status =
        query.ShouldOpenSystemSettings ? co_await ShowSystemSettings() : co_await RequestAppTrackingAuthorization();
    query.CompletionSource.Complete(status);
}

engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::RequestAppTrackingAuthorization() {
    const auto answer = co_await provider->RequestAppTrackingAuthorizationAsync();
    // Once true it stays true; a failed request doesn't set it.
    state.SystemAlertShown = state.SystemAlertShown || answer.Success();
    // Runs beside this task, also after a failure, and the caller's answer doesn't wait for it.
    routines.Start(UpdateAppTrackingStatus());
    if (!answer.Success())
        co_return Status::AuthorizationRequestFailed;
    switch (answer.Result()) {
        case AppTrackingStatus::Authorized:
            Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingApprovedInSystemAlert);
            ProcessApprovedTracking();
            co_return Status::AppTrackingAuthorized;
        case AppTrackingStatus::Denied:
            Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingDeniedInSystemAlert);
            // Only a clear decision reaches the trackers: for Restricted and Undefined they keep
            // the status they had.
            Follow(false);
            co_return Status::AppTrackingDenied;
        case AppTrackingStatus::Restricted:
            co_return Status::AppTrackingRestricted;
        case AppTrackingStatus::Undefined:
            break;
    }
    co_return Status::Undefined;
}

engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::ShowSystemSettings() {
    OpenSystemSettings();
    co_await engine::Seconds(0.4f);  // game time, which stops while the player is in the settings
    // Opening the settings returns no answer, so the outcome can only be learned by asking for the
    // status again.
    const auto status = co_await GetAppTrackingStatus();
    if (!status.Success())
        co_return Status::StatusRequestFailedAfterSettings;
    switch (status.Result()) {
        case AppTrackingStatus::Authorized:
            Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingApprovedInSettings);
            ProcessApprovedTracking();
            co_return Status::AppTrackingAuthorizedAfterSettings;
        case AppTrackingStatus::Denied:
            Report(&AppTrackingAnalyticsExtensions::ReportAppTrackingDeniedInSettings);
            Follow(false);
            co_return Status::AppTrackingDeniedAfterSettings;
        case AppTrackingStatus::Restricted:
            co_return Status::AppTrackingRestrictedAfterSettings;
        case AppTrackingStatus::Undefined:
            break;
    }
    co_return Status::Undefined;
}

void AppTrackingFeature::ProcessApprovedTracking() {
    Follow(true);
    // Both ways to a fresh approval, the phone's question and its settings, come through here; an
    // authorization found at the start of the game only calls Follow.
    if (parameters.RepeatAttributionCheckOnApprovedTracking)
        installTracking.ProcessAttributionOnApprovedTracking();
}

void AppTrackingFeature::Follow(bool allowed) {
    for (const auto& tracker : trackers)
        tracker->SetTrackingStatus(allowed);
}

engine::Task<> AppTrackingFeature::UpdateAppTrackingStatus() {
    // Copied before the first wait, because the field is overwritten below and the old value is
    // needed to notice a change.
    const std::optional<bool> before = state.HasAdvertisingId;
    const auto available = co_await provider->GetAdvertisingIdAvailability();
    // A failed request counts as having no id.
    const bool hasId = available.Success() && available.Result();
    state.HasAdvertisingId = hasId;
    const auto status = co_await GetAppTrackingStatus();
    auto* analytics = QNGC::Feature<AnalyticsFeature>();
    if (status.Success())
        AppTrackingAnalyticsExtensions::SetAppTrackingStatusAttribute(analytics, status.Result());
    const bool isUndecided = !hasId && status.Success() && status.Result() == AppTrackingStatus::Undefined;
    // An empty "before" differs from both true and false. So empty to false is reported for a
    // player who has refused, but not while he is undecided, and false to false is never reported.
    if (before != hasId && !isUndecided)
        AppTrackingAnalyticsExtensions::ReportHasAdvertisingId(analytics, hasId, state.AlertViewCount,
                                                               parameters.Version);
}

// Gives each event the same count and alert version, so the callers only choose the function.
void AppTrackingFeature::Report(void (*report)(IAnalyticsAdapter*, int, const std::string&)) const {
    report(QNGC::Feature<AnalyticsFeature>(), state.AlertViewCount, parameters.Version);
}

}  // namespace framework
