/*
 * Builds JSON parameters for events of the game and hands them to engine::ProfileAnalytics.
 * Purchase and currency events start from BasicParameters or DatedParameters, add their own fields
 * and leave through SendEvent, which drops them unless the feature is Initialized. The user id and
 * the profile reports don't pass through SendEvent and make the same check themselves. Player id,
 * day and session are read from other features at each call, so an event carries the values of the
 * moment it was built.
 */
#include "framework/services/AnalyticsFeature.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/language/Culture.h"
#include "engine/language/Format.h"
#include "engine/phone/Analytics.h"
#include "engine/phone/Device.h"
#include "engine/screen/Screen.h"
#include "foundation/DateUtils.h"
#include "framework/backend/FailCode.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/store/ZELKPurchaseAdditionalData.h"
#include "framework/store/ZELKShopItem.h"
#include "framework/store/purchases/PurchaseAnswer.h"

namespace framework {

using engine::Json;

namespace {

std::string Day() { return std::to_string(TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay); }

std::int64_t Session() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // Without a CoreDefaultsFeature the session counts as 0.
    return core ? core->SessionsCount() : 0;
}

void Insert(Json& parameters, const Json& additionalInformation) {
    // A JSON update throws if its argument isn't an object, so null or a plain value is skipped.
    // Keys that exist already are overwritten.
    if (additionalInformation.is_object())
        parameters.update(additionalInformation);
}

}  // namespace

AnalyticsFeature::AnalyticsFeature() : Feature(FeatureDependencyType::Analytics, "Analytics Feature") {}

std::vector<FeatureDependencyType> AnalyticsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    // CoreDefaults supplies the player id and the session count, and ZELK the locale that
    // PostEvent sends as the country.
    return {Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

void AnalyticsFeature::SendEvent(const std::string& name) { SendEvent(name, Json::object()); }

void AnalyticsFeature::SendEvent(const std::string& name, Json parameters) {
    if (InitState() == InitializeState::Initialized)
        engine::ProfileAnalytics::Get().Send(name, std::move(parameters));
}

void AnalyticsFeature::PostEvent(const std::string& name, Json parameters, AdditionalProps additionalProps) {
    // The basic parameters are merged over the caller's, so a player_id passed in is replaced if
    // the core knows one. The fields below overwrite equal keys in the same way.
    Insert(parameters, BasicParameters());
    if (additionalProps.day)
        parameters["day"] = Day();
    if (additionalProps.currentSession)
        parameters["session"] = Session();
    // The country is left out if it wasn't asked for or if there is no backend feature to ask.
    if (const auto* backend = QNGC::Feature<ZELKFeature>(); additionalProps.country && backend)
        parameters["country"] = backend->CurrentLocale();
    SendEvent(name, std::move(parameters));
}

Json AnalyticsFeature::BasicParameters() const {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // The player id is read only once there is a game adapter. Until then the result is an empty
    // object, not null, and events go out without a player_id. The double braces make an object
    // with one key.
    return core && core->GameAdapter() ? Json{{"player_id", core->PlayerId()}} : Json::object();
}

Json AnalyticsFeature::DatedParameters() const {
    Json parameters = BasicParameters();
    parameters["day"] = Day();
    parameters["session"] = std::to_string(Session());
    return parameters;
}

void AnalyticsFeature::SetUserProfileId(const std::string& id) {
    if (InitState() == InitializeState::Initialized)
        engine::ProfileAnalytics::Get().SetUser(id);
}

void AnalyticsFeature::ReportHardware() {
    const engine::Screen& screen = engine::Screen::Get();
    if (InitState() == InitializeState::Initialized)
        engine::ProfileAnalytics::Get().Report("profile",
                                               {{"graphics_type", screen.graphics},
                                                {"graphics_version", engine::Device::Get().Data().graphicsVersion},
                                                {"system_memory_size", screen.memoryMB}});
}

void AnalyticsFeature::ReportUserProfile(Json attributes) {
    if (InitState() == InitializeState::Initialized)
        engine::ProfileAnalytics::Get().Report("profile", std::move(attributes));
}

void AnalyticsFeature::ReportPostInstall() { SendEvent("Post install", BasicParameters()); }

void AnalyticsFeature::ReportFirstTouch(const std::string& playerId) {
    // The id comes from the caller, so this event carries it even before BasicParameters could
    // supply one.
    SendEvent("first_tap_in_the_game", {{"player_id", playerId}});
}

void AnalyticsFeature::Purchase(const ZELKShopItem& item, double amount, const std::string& currentHardCurrency,
                                const std::string& typeOfPurchaser, const ZELKPurchaseAdditionalData& additionalData,
                                const PurchaseAnswer& answer) {
    Json parameters = DatedParameters();
    parameters["product_id"] = item.IapName;
    // The amount is sent twice, as text here and as a number under "value". The invariant culture
    // keeps the decimal point in 4.99 where the player's language might write a comma.
    parameters["amount"] = engine::Format("{0}", {amount}, engine::Culture::Invariant());
    parameters["id_in_config"] = item.Id;
    parameters["current_hard_currency"] = currentHardCurrency;
    parameters["type_of_purchaser"] = typeOfPurchaser;
    parameters["dollar_equivalent"] = item.DollarEquivalent;
    parameters["is_sub"] = item.SubInfo.has_value();
    parameters["value"] = amount;
    parameters["currency"] = "USD";
    parameters["receipt"] = answer.responseData;
    parameters["signature"] = answer.signature;
    parameters["transactionId"] = answer.transactionId;
    parameters["source"] = additionalData.Source;
    // Written after the fixed fields, so additional information with the same key, such as
    // "source", replaces them.
    for (const auto& [key, value] : additionalData.AdditionalInformation())
        parameters[key] = value;
    // Sandbox purchases get an event name of their own and skip the revenue report below, so test
    // payments don't count as income.
    SendEvent(answer.isSandbox ? "test_purchase" : "purchase", std::move(parameters));
    if (!answer.isSandbox)
        engine::ProfileAnalytics::Get().Report(
            "revenue", {{"price", amount},
                        {"currency", "USD"},
                        {"product", item.IapName},
                        {"quantity", 1},
                        {"receipt", {{"data", answer.responseData}, {"signature", answer.signature}}},
                        {"payload", R"({"source":"Google Play"})"}});
}

void AnalyticsFeature::PurchaseSucceded(const ZELKShopItem& item) {
    Json parameters = DatedParameters();
    // Carries only the ids of the item. Amount, receipt and signature belong to the event that
    // Purchase sends.
    parameters["product_id"] = item.IapName;
    parameters["id_in_config"] = item.Id;
    SendEvent("purchase_succeded", std::move(parameters));
}

void AnalyticsFeature::PurchaseFailed(const ZELKShopItem& item, std::int64_t errorCode, const std::string& errorMessage,
                                      const std::string& receipt) {
    const std::string codeName = engine::NameOf(static_cast<FailCode>(errorCode));
    Json parameters = DatedParameters();
    parameters["product_id"] = item.IapName;
    parameters["id_in_config"] = item.Id;
    // A code that FailCode has no name for is sent as its digits, so the number isn't lost.
    parameters["errorCode"] = codeName.empty() ? std::to_string(errorCode) : codeName;
    // The message itself becomes a key with the receipt below it. For the message "declined" the
    // field is {"declined": {"receipt": "..."}}.
    parameters["errorMessage"][errorMessage] = {{"receipt", receipt}};
    SendEvent("purchase_failed", std::move(parameters));
}

void AnalyticsFeature::DayHardCurrency(std::int64_t day, const std::string& amount) {
    Json parameters = BasicParameters();
    // The day is the key of the entry: day 3 with "1,200" adds {"3": {"amount": "1,200"}} beside
    // the player_id. The event has no "day" or "session" field.
    parameters[std::to_string(day)] = {{"amount", amount}};
    SendEvent("day_hard_currency", std::move(parameters));
}

void AnalyticsFeature::AddCurrency(const std::string& name, const std::string& current, const std::string& added,
                                   const Json& additionalInformation) {
    ChangeCurrency("add", name, current, added, additionalInformation);
}

void AnalyticsFeature::SpendCurrency(const std::string& name, const std::string& current, const std::string& spent,
                                     const Json& additionalInformation) {
    ChangeCurrency("spend", name, current, spent, additionalInformation);
}

void AnalyticsFeature::ReplaceCurrency(const std::string& name, const std::string& current, const std::string& next,
                                       const Json& additionalInformation) {
    ChangeCurrency("replace", name, current, next, additionalInformation);
}

void AnalyticsFeature::ChangeCurrency(const std::string& verb, const std::string& name, const std::string& current,
                                      const std::string& change, const Json& additionalInformation) {
    Json parameters = DatedParameters();
    parameters["current_amount_currency"] = current;
    // Only "replace" uses another word here and sends new_amount_currency, while "add" and "spend"
    // send add_amount_currency and spend_amount_currency. The event's name keeps the verb in all
    // three cases, so spending "gold" is sent as spend_gold_currency.
    parameters[(verb == "replace" ? "new" : verb) + "_amount_currency"] = change;
    Insert(parameters, additionalInformation);
    SendEvent(verb + "_" + name + "_currency", std::move(parameters));
}

}  // namespace framework
