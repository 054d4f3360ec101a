/*
 * Makes zelk::Manager available to the game as a feature. InitProcess creates the client, starts
 * it, reads the purchaser table and only then listens for app events. Until the client exists, the
 * queries about it return false, zero, null or empty values, and requests with callbacks fail with
 * NotInitializedProperly. A start that fails is still accepted if the configuration lets the game
 * work without internet.
 */
#include "framework/backend/ZELKFeature.h"

#include <exception>

#include "engine/data/Log.h"
#include "framework/backend/Manager.h"
#include "framework/backend/client/FailCode.h"
#include "framework/backend/client/NativeAdapter.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/backend/network/Logger.h"
#include "framework/store/purchases/PurchasesModule.h"

namespace framework {

using foundation::AsyncResult;

void ZELKFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("Configuration", Configuration);
}

ZELKFeature::ZELKFeature(const ZELKFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::ZELK, "ZELK Feature"), config(config), appEvents(appEvents) {}
// Defined here because the header only declares zelk::Manager, and the unique_ptr needs the full
// type to delete it.
ZELKFeature::~ZELKFeature() = default;

engine::Task<AsyncResult<>> ZELKFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    zelk::Logger::SetVerbose(config.Configuration.VerboseLogging);
    // Without a key no client is made, so IsStarted stays false.
    if (config.Configuration.ApiKey.empty())
        co_return AsyncResult<>(static_cast<std::int64_t>(FailCode::ApiKeyNotProvided),
                                "There is no apiKey provided at.");
    client = std::make_unique<zelk::Manager>(config.Configuration);
    // Connected before Start, so that a failed write during the start is passed on too.
    client->Store().OnSaveFailed.Connect(this, [this] { OnSaveFailed.Raise(); });
    const AsyncResult<> started = co_await client->Start();
    // For example, if the launch check fails and WorkWithoutInternet is true, this condition is
    // false and the feature starts normally. With WorkWithoutInternet false, the same failure ends
    // the start here.
    if (!started.Success() && !NoInternetConnection())
        co_return AsyncResult<>(started.ErrorCodeOrDefault(),
                                std::to_string(started.ErrorCodeOrDefault()) + ": " + started.ErrorMessage());
    // Has to follow Start, which gives ContentFiles its access to downloaded files.
    ReadDefaults();
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppResumeListener(this);
    appEvents.AddAppQuitListener(this);
    co_return AsyncResult<>();
}

void ZELKFeature::ReadDefaults() {
    try {
        // The table is assigned only after a successful read, so an exception leaves the previous
        // one in place.
        purchaser.table = ContentFiles::Get().ReadParams<PurchaserSettings>(config.Configuration.ConfigName);
    } catch (const std::exception&) {  // without the table, all players count as beginners
        engine::ReportException(Name());
    }
}

bool ZELKFeature::NoInternetConnection() const {
    return client && client->State().NoInternetConnection && config.Configuration.WorkWithoutInternet;
}
bool ZELKFeature::NeedForceUpdate() const { return client && client->State().NeedForceUpdate; }
bool ZELKFeature::RatingEnabled() const { return client && client->State().RatingEnabled; }
bool ZELKFeature::IsProduction() const { return client && client->State().IsProduction; }
std::int64_t ZELKFeature::DayXTimestamp() const { return client ? client->State().DayXTimestamp : 0; }
std::string ZELKFeature::CurrentLocale() const { return zelk::NativeAdapter::CurrentLocale(); }

std::string ZELKFeature::PathToFile(const std::string& fileName) const {
    const auto path = client ? client->FilesModule().GetFilePath(fileName) : std::nullopt;
    return path ? path->string() : std::string();
}

const BonusCodeValidator* ZELKFeature::GetBonusCodeValidator() const {
    return client ? &client->CodesModule().Validator() : nullptr;
}

void ZELKFeature::SubscribeForBonusData(ICodesAdapter* adapter) {
    if (client)
        client->CodesModule().SetGameCodesAdapter(adapter);
}

void ZELKFeature::CoreSubscribeForBonusData(ICodesAdapter* adapter) {
    if (client)
        client->CodesModule().AddCoreCodesAdapter(adapter);
}

void ZELKFeature::CoreUnsubscribeForBonusData(ICodesAdapter* adapter) {
    if (client)
        client->CodesModule().RemoveCoreCodesAdapter(adapter);
}

// Without a client, onFail runs before this method returns, so the caller must be ready for that.
void ZELKFeature::RequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    if (client)
        client->CodesModule().TryRequestCode(code, std::move(onSuccess), std::move(onFail));
    else
        onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly), {});
}

void ZELKFeature::CodeActivated(const BonusData& activationData) {
    if (client)
        client->CodesModule().CodeActivated(activationData);
}

void ZELKFeature::SignUpPrivacyPolicy(const std::string& playerId, const std::string& countryCode,
                                      foundation::Block<GDPRStatus> onSuccess, foundation::FailBlock onFail) {
    if (client)
        client->GDPRModule().ProcessPrivacyPolicySignUp(playerId, countryCode, std::move(onSuccess), std::move(onFail));
    else
        onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly), {});
}

PurchasesModule* ZELKFeature::Purchases() const { return client ? &client->PurchasesModule() : nullptr; }

const std::map<std::string, DiscountInfo>& ZELKFeature::Discounts() const {
    // Static, because the method returns a reference that has to stay valid after the call.
    static const std::map<std::string, DiscountInfo> none;
    return client ? client->PurchasesModule().Discounts() : none;
}

// Needs a client. InitProcess registers the listeners only after creating one, so these handlers
// don't test for null.
void ZELKFeature::OnAppPaused() { client->OnPauseApplication(); }
void ZELKFeature::OnAppResumed() { client->OnResumeApplication(); }

void ZELKFeature::DescribeState(engine::Archive& state) {
    purchaser.Describe(state);
    // The purchaser's data is handled even without a client, but the codes belong to the client's
    // module. State that is read before the client exists doesn't restore them.
    if (!client)
        return;
    // A reference to the module's own map, so reading changes the module directly.
    std::map<std::string, int>& applied = client->CodesModule().appliedCodes;
    std::vector<std::string> once;  // older versions saved only the codes, each of which was used once
    // The old field is read but not written. An old list with the codes A and B becomes A: 1 and
    // B: 1, and the next save stores these under "code_uses".
    if (state.Reading())
        state("applied_codes", once);
    for (const std::string& code : once)
        applied[code] = 1;
    state("code_uses", applied);
}

}  // namespace framework
