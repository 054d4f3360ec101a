#include "framework/backend/consent/GDPRFeature.h"

#include <algorithm>
#include <functional>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/core/Answer.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Preferences.h"
#include "engine/data/Secrets.h"
#include "engine/web/Web.h"
#include "foundation/Logger.h"
#include "foundation/NativeUtils.h"
#include "framework/alerts/AlertExtensions.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/client/NativeAdapter.h"
#include "framework/backend/consent/GDPRAlert.h"
#include "framework/core/AtServices.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::Preferences;
using foundation::AsyncResult;

namespace {

constexpr const char* GdprShowedKey = "QNGC_GDPR_SHOWED";

// The key under which this device remembers the agreement. It depends on the services in use, because other services
// know the player by another number.
std::string KeyHere() {
    const std::string& services = MarkHere();
    return services.empty() ? GdprShowedKey : GdprShowedKey + (" " + services);
}

// Remembers that this player needn't be asked again. A player who hasn't registered yet is remembered by the device's
// id.
void Settle(const std::string& playerId) {
    Preferences::Get().Set(KeyHere(), playerId);
    Preferences::Get().Flush();
}

bool NeedsConsent(const std::string& country) {
    const std::vector<std::string>& countries = QNGC::Feature<CoreDefaultsFeature>()->Countries();
    return std::ranges::find(countries, country) != countries.end();
}

}  // namespace

void GDPRFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("url", Url)("workWithoutInternet", WorkWithoutInternet);
}

GDPRFeature::GDPRFeature(const GDPRFeatureConfig& config)
    : InstantFeature(FeatureDependencyType::GDPR, "GDPR Feature"), config(config) {}

std::vector<FeatureDependencyType> GDPRFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Alerts, CoreDefaults, Localization, ZELK};
}

// Finds out a new player's country while his castle is still loading, so that he waits less.
engine::Task<AsyncResult<>> GDPRFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    if (!QNGC::Feature<CoreDefaultsFeature>()->Countries().empty() && Preferences::Get().GetText(KeyHere()).empty())
        tasks.Start(AskForCountry());
    co_return AsyncResult<>();
}

engine::Task<> GDPRFeature::AskForCountry() {
    engine::Completion<AsyncResult<std::string>> asked = askedCountry.emplace();
    asked.Complete(co_await GetCountry());
}

engine::Task<> GDPRFeature::CheckForGDPR(std::string playerId) {
    co_await AskWhereItIsDue(std::move(playerId));
    OnChecked.Raise();
}

engine::Task<> GDPRFeature::AskWhereItIsDue(std::string playerId) {
    if (QNGC::Feature<CoreDefaultsFeature>()->Countries().empty())  // no country requires an agreement
        co_return;
    const std::string device = zelk::NativeAdapter::DeviceId();
    if (playerId.empty())
        playerId = device;
    const std::string settled = Preferences::Get().GetText(KeyHere());
    if (settled == device && playerId != device)
        Settle(playerId);  // the player has registered since he was asked
    if (settled == playerId || settled == device)
        co_return;
    if (!askedCountry)
        co_await AskForCountry();
    AsyncResult<std::string> country = co_await *askedCountry;
    while (!country.Success() && !config.WorkWithoutInternet) {
        foundation::Logger::Exception("ErrorAlert. CheckForGDPR. code:" + std::to_string(country.ErrorCodeOrDefault()) +
                                      " message:" + country.ErrorMessage());
        co_await AlertExtensions::AskToTryAgain();
        country = co_await GetCountry();
    }
    const bool online = country.Success();
    const std::string code = online ? country.Result() : foundation::NativeUtils::GetLocaleRegion();
    const bool isSettled = NeedsConsent(code) ? co_await AskToAgree(playerId, code, online) : online;
    if (isSettled)  // false if a service didn't answer; all this is then repeated at the next start
        Settle(playerId);
}

engine::Task<bool> GDPRFeature::AskToAgree(std::string playerId, std::string country, bool online) const {
    engine::Completion<bool> agreed;
    QNGC::Feature<AlertsFeature>()->AddAlert(
        std::make_shared<GDPRAlert>([=, this](foundation::Block<> onSuccess, foundation::FailBlock onFail) {
            const std::function<void(bool)> accept = [agreed, onSuccess](bool isNoted) mutable {
                onSuccess();
                agreed.Complete(isNoted);
            };
            if (!online)
                return accept(false);
            QNGC::Feature<ZELKFeature>()->SignUpPrivacyPolicy(
                playerId, country, [accept](GDPRStatus) { accept(true); },
                [accept, onFail, this](std::int64_t code, const std::string& why) {
                    if (!config.WorkWithoutInternet)
                        return onFail(code, why);
                    foundation::Logger::Warning("GDPR Feature", "The player's consent could not be stored: " + why);
                    accept(false);
                });
        }));
    co_return co_await agreed;
}

engine::Task<AsyncResult<std::string>> GDPRFeature::GetCountry() const {
    // If the backend can't be reached, it can't record an agreement either. The device's own country is enough then.
    const auto* backend = QNGC::Feature<ZELKFeature>();
    if (config.WorkWithoutInternet && (!backend || backend->NoInternetConnection()))
        co_return AsyncResult<std::string>(-1, "The backend doesn't answer");
    const engine::WebRequest request{
        .url = config.Url, .fields = {{"key", engine::Secrets::Get().Of("place")}}, .seconds = 5};
    const engine::WebAnswer answer = co_await engine::Answer<engine::WebAnswer>(
        [request](auto done) { engine::Web::Get().Send(request, std::move(done)); });
    if (answer.end != engine::WebEnd::Done)
        co_return AsyncResult<std::string>(-1, answer.error);
    std::string country;
    try {
        const engine::Json tree = engine::ParseJson(answer.body, "The answer with the player's country");
        country = engine::JsonView(tree)["countryCode"].Text();
    } catch (const engine::Error&) {
        // The answer isn't JSON: some networks first send a login page.
    }
    if (country.empty())
        co_return AsyncResult<std::string>(-1, "The answer contains no country");
    co_return AsyncResult<std::string>(country);
}

}  // namespace framework
