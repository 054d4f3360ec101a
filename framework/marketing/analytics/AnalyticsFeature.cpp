/*
 * Passes the game's events and player profile values on to the configured analytics services.
 * InitProcess reads the parameters, but the services start in Begin, after GDPRFeature has raised
 * OnChecked; until then events are dropped. The report methods collect parameters and hand them to
 * SendEvent, which spreads the services over several frames, while PostEvent and the profile
 * methods reach all of them at once through TellActive. When the game connects, its adapter
 * supplies the player id and configuration version that many events carry.
 */
#include "framework/marketing/analytics/AnalyticsFeature.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/core/Waits.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/language/Culture.h"
#include "engine/language/Format.h"
#include "engine/phone/Analytics.h"
#include "engine/phone/Device.h"
#include "engine/screen/Screen.h"
#include "foundation/DateUtils.h"
#include "foundation/Logger.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/client/FailCode.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/store/ZELKPurchaseAdditionalData.h"
#include "framework/store/ZELKShopItem.h"
#include "framework/store/purchases/PurchaseAnswer.h"

namespace framework {

using engine::Json;

namespace {

constexpr const char* tag = "Analytics";

// Counts whole days and drops the rest: 200000 seconds are day 2, and the first 24 hours are day
// 0.
std::int64_t CurrentDay() { return TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay; }
std::string Day() { return std::to_string(CurrentDay()); }

// Gives 0 if the core feature isn't there.
std::int64_t SessionsCount() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    return core ? core->SessionsCount() : 0;
}

// The country is the backend's current locale, or an empty string without the backend.
std::string Country() {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    return backend ? backend->CurrentLocale() : std::string();
}

// Adds a parameter unless the name is already taken. The first value stays, so what is inserted
// earlier has priority. The result tells whether the value was added; AddBasicParameters relies on
// it.
bool Insert(EventParameters& parameters, const std::string& name, EventValue value) {
    const bool isNew = parameters.Add(name, std::move(value));
    if (!isNew)
        foundation::Logger::Warning(tag, "An event has the parameter \"" + name + "\" twice; the first value is used.");
    return isNew;
}

void Insert(EventParameters& parameters, const EventParameters& more) {
    for (const auto& [name, value] : more)
        Insert(parameters, name, value);
}

}  // namespace

AnalyticsFeature::AnalyticsFeature(const AnalyticsFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::Analytics, "Analytics Feature"),
      paramsFileName(config.paramsFileName),
      appEvents(appEvents) {
    // The feature works with copies, so starting the services doesn't have to touch the objects in
    // the configuration.
    for (const auto& service : config.analytics)
        analytics.push_back(service->Copy());
}

std::vector<FeatureDependencyType> AnalyticsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> AnalyticsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    Json params;
    try {
        if (!paramsFileName.empty())
            params = engine::ParseJson(ContentFiles::Get().ReadText(paramsFileName), paramsFileName);
    } catch (const std::exception&) {
        // A missing or damaged file is reported but doesn't stop the start. The services then get
        // an empty configuration.
        engine::ReportException(Name());
    }
    // The parameters are copied into the handler, because the event may come long after this
    // coroutine has ended.
    QNGC::Feature<GDPRFeature>()->OnChecked.Connect(this, [this, params] { Begin(params); });
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppQuitListener(this);
    appEvents.AddAppResumeListener(this);
    if (auto* core = QNGC::Feature<CoreDefaultsFeature>())
        core->OnGameConnectedToCore.Connect(this, &AnalyticsFeature::ConnectGame);
    co_return foundation::AsyncResult<>();
}

void AnalyticsFeature::Begin(const Json& params) {
    for (const auto& service : analytics) {
        const std::string key = service->ConfigKey();
        // The section is looked up only after contains has confirmed it, since reading a missing
        // key from a const Json is undefined. A service without a section gets a null value.
        service->Init(params.is_object() && params.contains(key) ? params[key] : Json());
    }
    // Set last, so that no event reaches a service before all of them have been initialised.
    // Earlier events are lost, not queued.
    mayTell = true;
}

void AnalyticsFeature::ConnectGame() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // Must be stored before CheckConversionDays, whose event takes the player id and configuration
    // version from it.
    gameAdapter = core->GameAdapter();
    TellActive([&](AnalyticsService& service) {
        service.GameAdapter = gameAdapter;
        service.AnalyticsAdapter = core->AnalyticsAdapter();
    });
    CheckConversionDays();
}

// Reports a return on exactly one of the listed days, once for each. On day 7 it sends
// open_game_in_7_days; on day 8 it sends nothing, even if the player was away on day 7.
void AnalyticsFeature::CheckConversionDays() {
    constexpr int daysToReportOn[] = {1, 2, 3, 7, 14, 28};
    const auto today = std::find(std::begin(daysToReportOn), std::end(daysToReportOn), CurrentDay());
    if (today == std::end(daysToReportOn) || std::ranges::count(reportedConversionDays, *today))
        return;
    SendEvent("open_game_in_" + std::to_string(*today) + "_days", CreateDictionaryParameters(true));
    reportedConversionDays.push_back(*today);
}

void AnalyticsFeature::DescribeState(engine::Archive& state) {
    // The archive works on a copy, and the result is merged. When saving, the copy holds nothing
    // new. When loading, days already reported in this session survive: {3} here and {1, 2} in the
    // saved state give {3, 1, 2}.
    std::vector<int> days = reportedConversionDays;
    state("cnvrsn_ds", days);
    for (const int day : days)
        if (!std::ranges::count(reportedConversionDays, day))
            reportedConversionDays.push_back(day);
}

// Calls every enabled service in the current frame, or none before Begin has finished.
template <class Call>
void AnalyticsFeature::TellActive(const Call& call) const {
    if (!mayTell)
        return;
    // The try block is inside the loop, so a service that throws is reported and the next ones
    // still get their call.
    for (const auto& service : analytics)
        try {
            if (service->Enabled)
                call(*service);
        } catch (const std::exception&) {
            engine::ReportException(tag);
        }
}

// Uses the services' method without parameters, which is not the same call as one with an empty
// set.
void AnalyticsFeature::SendEvent(const std::string& name) {
    if (mayTell)
        routines.Start(Send(name, {}, true));
}

void AnalyticsFeature::SendEvent(const std::string& name, EventParameters parameters) {
    if (mayTell)
        routines.Start(Send(name, std::move(parameters), false));
}

// Name and parameters are taken by value, because the coroutine goes on in later frames, when the
// caller's objects may be gone.
engine::Task<> AnalyticsFeature::Send(std::string name, EventParameters parameters, bool isPlain) {
    bool isFirst = true;
    for (const auto& service : analytics) {
        if (!service->Enabled)
            continue;
        // The first enabled service is called without waiting, and each further one a frame later,
        // which spreads the work. With three enabled services the event takes two extra frames;
        // disabled ones cost none.
        if (!std::exchange(isFirst, false))
            co_await engine::NextFrame();
        try {
            if (isPlain)
                service->SendEvent(name);
            else
                service->SendEvent(name, parameters);
        } catch (const std::exception&) {
            engine::ReportException(tag);
        }
    }
}

// Sends to all services in the same frame, unlike SendEvent. The caller's parameters are already
// present, so they win over the ones added here, and a clash is logged.
void AnalyticsFeature::PostEvent(const std::string& name, EventParameters parameters, AdditionalProps additionalProps) {
    if (!mayTell)
        return;
    AddBasicParameters(parameters);
    if (additionalProps.day)
        Insert(parameters, "day", Day());
    if (additionalProps.currentSession)
        Insert(parameters, "session", SessionsCount());
    if (additionalProps.country)
        Insert(parameters, "country", Country());
    TellActive([&](AnalyticsService& service) { service.SendEvent(name, parameters); });
}

EventParameters AnalyticsFeature::CreateDictionaryParameters(bool addBasicParameters) const {
    EventParameters parameters;
    if (addBasicParameters)
        AddBasicParameters(parameters);
    return parameters;
}

// Adds nothing until the game has connected. An empty player id is left out and the version is
// still added. If player_id is already present, the version is skipped as well.
void AnalyticsFeature::AddBasicParameters(EventParameters& parameters) const {
    if (!gameAdapter)
        return;
    const std::string playerId = gameAdapter->PlayerId(), configVersion = gameAdapter->ConfigVersion();
    if ((playerId.empty() || Insert(parameters, "player_id", playerId)) && !configVersion.empty())
        Insert(parameters, "config_version", configVersion);
}

// The basic parameters with the day and the session, both as text. The set is new, so these names
// can't be taken yet.
EventParameters AnalyticsFeature::DatedParameters() const {
    EventParameters parameters = CreateDictionaryParameters(true);
    parameters.Add("day", Day());
    parameters.Add("session", std::to_string(SessionsCount()));
    return parameters;
}

// This and the following profile methods go through TellActive, so a value set before Begin is
// dropped and not repeated later.
void AnalyticsFeature::AddCounterToUserProfile(const std::string& key, double delta) {
    TellActive([&](AnalyticsService& service) { service.AddCounterToUserProfile(key, delta); });
}

void AnalyticsFeature::AddStringToUserProfile(const std::string& key, const std::string& value) {
    TellActive([&](AnalyticsService& service) { service.AddStringToUserProfile(key, value); });
}

void AnalyticsFeature::AddBoolToUserProfile(const std::string& key, bool value) {
    TellActive([&](AnalyticsService& service) { service.AddBoolToUserProfile(key, value); });
}

void AnalyticsFeature::AddNumberToUserProfile(const std::string& key, double value) {
    TellActive([&](AnalyticsService& service) { service.AddNumberToUserProfile(key, value); });
}

void AnalyticsFeature::ReportUserProfile() {
    TellActive([](AnalyticsService& service) { service.ReportUserProfile(); });
}

void AnalyticsFeature::SetUserProfileId(const std::string& id) {
    TellActive([&](AnalyticsService& service) { service.SetUserProfileId(id); });
}

void AnalyticsFeature::OnAppResumed() {
    TellActive([](AnalyticsService& service) { service.ResumeApp(); });
}

// Describes the phone in the player's profile instead of in an event.
void AnalyticsFeature::ReportHardware() {
    const engine::Screen& screen = engine::Screen::Get();
    AddStringToUserProfile("graphics_type", screen.graphics);
    AddStringToUserProfile("graphics_version", engine::Device::Get().Data().graphicsVersion);
    AddNumberToUserProfile("system_memory_size", screen.memoryMB);
}

void AnalyticsFeature::ReportPostInstall() { SendEvent("Post install", CreateDictionaryParameters(true)); }

// Takes the player id from the caller instead of the game adapter, so the event is complete even
// before the game has connected.
void AnalyticsFeature::ReportFirstTouch(const std::string& playerId) {
    SendEvent("first_tap_in_the_game", {{"player_id", playerId}});
}

void AnalyticsFeature::ReportSelectedSave(bool cloudSaveIsSelect) {
    EventParameters parameters = CreateDictionaryParameters(true);
    // The choice is in the name of the parameter, and its value is null.
    parameters.Add(cloudSaveIsSelect ? "cloud_choosen" : "local_choosen", nullptr);
    SendEvent("choose_save_alert", std::move(parameters));
}

void AnalyticsFeature::ReportShopOpened() { SendEvent("open_shop", CreateDictionaryParameters(true)); }

// Sends the purchase to the configured services, and then the income separately through
// SendQNAPurchaseEvent.
void AnalyticsFeature::Purchase(const ZELKShopItem& item, double amount, const std::string& currentHardCurrency,
                                const std::string& typeOfPurchaser, const ZELKPurchaseAdditionalData& additionalData,
                                const PurchaseAnswer& answer) {
    EventParameters parameters = CreateDictionaryParameters(true);
    // The amount is sent twice: as text in "amount", written with the invariant culture so that
    // the phone's language can't change the decimal sign, and as a number in "value".
    Insert(parameters, {{"product_id", item.IapName},
                        {"amount", engine::Format("{0}", {amount}, engine::Culture::Invariant())},
                        {"day", Day()},
                        {"id_in_config", item.Id},
                        {"session", std::to_string(SessionsCount())},
                        {"current_hard_currency", currentHardCurrency},
                        {"type_of_purchaser", typeOfPurchaser},
                        {"dollar_equivalent", static_cast<double>(item.DollarEquivalent)},
                        {"is_sub", item.SubInfo.has_value()},
                        {"value", amount},
                        {"currency", "USD"},
                        {"receipt", answer.responseData},
                        {"signature", answer.signature},
                        {"transactionId", answer.transactionId}});
    if (!additionalData.Source.empty())
        Insert(parameters, "source", additionalData.Source);
    // The additional information comes last, so it can't replace a standard parameter. An entry
    // called "currency", for example, is dropped with a warning.
    for (const auto& [name, value] : additionalData.AdditionalInformation())
        Insert(parameters, name, value);
    // Test purchases have an event name of their own, which keeps them apart from real ones.
    SendEvent(answer.isSandbox ? "test_purchase" : "purchase", std::move(parameters));
    SendQNAPurchaseEvent(item, answer, amount);
}

// Reports the income to the service that has the player's profile, even if the configuration disables its events.
void AnalyticsFeature::SendQNAPurchaseEvent(const ZELKShopItem& item, const PurchaseAnswer& answer, double amount) {
    // A sandbox purchase brings no income, and before Begin nothing may be sent. This method
    // doesn't go through SendEvent, so it has to check mayTell itself.
    if (answer.isSandbox || !mayTell)
        return;
    // The receipt is a nested object, but the payload is a string that itself contains JSON.
    engine::ProfileAnalytics::Get().Report(
        "revenue", {{"price", amount},
                    {"currency", "USD"},
                    {"product", item.IapName},
                    {"quantity", 1},
                    {"receipt", {{"data", answer.responseData}, {"signature", answer.signature}}},
                    {"payload", R"({"source":"Google Play"})"}});
}

// Carries the product, the day and the session, but neither the price nor the receipt, which
// belong to the event from Purchase.
void AnalyticsFeature::PurchaseSucceded(const ZELKShopItem& item) {
    EventParameters parameters = DatedParameters();
    Insert(parameters, {{"product_id", item.IapName}, {"id_in_config", item.Id}});
    SendEvent("purchase_succeded", std::move(parameters));
}

void AnalyticsFeature::PurchaseFailed(const ZELKShopItem& item, std::int64_t errorCode, const std::string& errorMessage,
                                      const std::string& receipt) {
    // The name is empty if FailCode has no such value. The number is then sent as text, so the
    // event always has an error code.
    const std::string codeName = engine::NameOf(static_cast<FailCode>(errorCode));
    EventParameters parameters = DatedParameters();
    // The message is used as a key with the receipt below it: {"errorMessage": {"declined":
    // {"receipt": "..."}}}.
    Insert(parameters, {{"product_id", item.IapName},
                        {"id_in_config", item.Id},
                        {"errorCode", codeName.empty() ? std::to_string(errorCode) : codeName},
                        {"errorMessage", EventParameters{{errorMessage, EventParameters{{"receipt", receipt}}}}}});
    SendEvent("purchase_failed", std::move(parameters));
}

// The day is the name of the parameter: day 3 with an amount of 250 gives {"3": {"amount":
// "250"}}.
void AnalyticsFeature::DayHardCurrency(std::int64_t day, const std::string& amount) {
    EventParameters parameters = CreateDictionaryParameters(true);
    parameters.Add(std::to_string(day), EventParameters{{"amount", amount}});
    SendEvent("day_hard_currency", std::move(parameters));
}

void AnalyticsFeature::AddCurrency(const std::string& name, const std::string& current, const std::string& added,
                                   const EventParameters& additionalInformation) {
    ChangeCurrency("add", name, current, added, additionalInformation);
}

void AnalyticsFeature::SpendCurrency(const std::string& name, const std::string& current, const std::string& spent,
                                     const EventParameters& additionalInformation) {
    ChangeCurrency("spend", name, current, spent, additionalInformation);
}

void AnalyticsFeature::ReplaceCurrency(const std::string& name, const std::string& current, const std::string& next,
                                       const EventParameters& additionalInformation) {
    ChangeCurrency("replace", name, current, next, additionalInformation);
}

// Builds the names from the verb and the currency. Spending "gold" sends spend_gold_currency with
// current_amount_currency and spend_amount_currency. Replacing it sends replace_gold_currency,
// where the second amount is called new_amount_currency.
void AnalyticsFeature::ChangeCurrency(const std::string& verb, const std::string& name, const std::string& current,
                                      const std::string& change, const EventParameters& additionalInformation) {
    EventParameters parameters = DatedParameters();
    parameters.Add("current_amount_currency", current);
    parameters.Add((verb == "replace" ? "new" : verb) + "_amount_currency", change);
    // Inserted last, so additional information can't overwrite the amounts, the day or the
    // session.
    Insert(parameters, additionalInformation);
    SendEvent(verb + "_" + name + "_currency", std::move(parameters));
}

void AnalyticsFeature::AdsRewNo5SecLonger() { SendWithCountry("ads_rew_no_5_sec_longer"); }
void AnalyticsFeature::AdsRewNoNotWait() { SendWithCountry("ads_rew_no_not_wait"); }

// Sends the basic parameters and the country, without the day and the session. The country is an
// empty string if the backend feature is absent.
void AnalyticsFeature::SendWithCountry(const std::string& name) {
    EventParameters parameters = CreateDictionaryParameters(true);
    parameters.Add("country", Country());
    SendEvent(name, std::move(parameters));
}

}  // namespace framework
