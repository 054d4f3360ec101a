/*
 * Turns friends who came through the player's link into crystals, by means of a saved list of
 * claims and the deliveries of the save. TakeInviteReward notes a claim, saves it, asks the module
 * and adds deliveries for what was approved; Receive marks a claim as paid and adds the crystals.
 * A claim stays open until then, so AskAgain can repeat it at the next start. InitProcess must
 * have created the module before links, rewards or claims are asked for.
 */
#include "framework/marketing/referrals/ReferralsFeature.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/data/JsonView.h"
#include "engine/translations/TextTable.h"
#include "foundation/NativeUtils.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/referrals/ReferralsModule.h"
#include "framework/marketing/referrals/ReferralsModuleMock.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "remote/Refusal.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

namespace {

// The receiver and the deliveries must use the same kind, or payments wouldn't reach Receive.
constexpr const char* friendKind = "friend";

CoreDefaultsFeature& Core() { return *QNGC::Feature<CoreDefaultsFeature>(); }

}  // namespace

void ReferalsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("ParamsFileName", ParamsFileName)("UseMockModule", UseMockModule);
}

ReferralsFeature::ReferralsFeature(const ReferalsFeatureConfig& config)
    : Feature(FeatureDependencyType::Referrals, "Referals Feature"), config(config) {}

std::vector<FeatureDependencyType> ReferralsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<AsyncResult<>> ReferralsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    auto parameters = ContentFiles::Get().ReadParams<ReferralsParameters>(config.ParamsFileName);
    if (config.UseMockModule)
        module = std::make_unique<ReferralsModuleMock>(std::move(parameters));
    else
        module = std::make_unique<ReferralsModule>(std::move(parameters));
    // Connected only after the module exists, because OnGameConnected uses it without a check.
    Core().OnGameConnectedToCore.Connect(this, &ReferralsFeature::OnGameConnected);
    co_return AsyncResult<>();
}

void ReferralsFeature::DescribeState(engine::Archive& state) {
    // The state may be described before InitProcess has run; then only the claims are handled.
    if (module)
        module->Describe(state);
    state("clms", claims);
}

Operation<std::string> ReferralsFeature::LoadLink() { return module->LoadLink(Core().PlayerId()); }

void ReferralsFeature::ShareLink() const {
    foundation::NativeUtils::ShareUrl(module->ConnectionLink(),
                                      engine::TextTable::Get().Find("CLANS_SHARE_CONNECTION_LINK"), {});
}

void ReferralsFeature::OnGameConnected() {
    module->OnGameConnected(Core().AnalyticsAdapter());
    // The receiver is set before AskAgain starts, so that a delivery from a repeated claim finds
    // it.
    QNGC::Feature<SaveFeature>()->Deliveries().SetReceiver(
        friendKind, [this](const Delivery& payment) { return Receive(payment); });
    routines.Start(AskAgain());
}

engine::Task<> ReferralsFeature::AskAgain() {
    // The ids are copied first, because TakeInviteReward adds to claims and erases from it; a loop
    // over claims itself would break while it waits.
    std::vector<std::string> open;
    for (const Claim& claim : claims)
        if (!claim.isPaid && IsOfHere(claim.services))
            open.push_back(claim.id);
    for (const std::string& id : open)
        co_await TakeInviteReward(id);
}

int ReferralsFeature::RewardsWaiting() {
    constexpr std::int64_t minute = 60;
    const std::int64_t now = TimeModule::Instance().SessionTime();
    // A look at second 100 sets nextLook to 160, so calls up to 159 only return the known count.
    // The time is set before the answer is known, so a failed look also waits out its minute.
    if (now >= nextLook) {
        nextLook = now + minute;
        routines.Start(Look());
    }
    return module->NotTakenCount();
}

engine::Task<> ReferralsFeature::Look() { co_await module->LoadRewardInformation(Core().PlayerId()); }

// The pointer leads into the vector and is void after the next push_back or erase, so callers
// search again instead of keeping it.
ReferralsFeature::Claim* ReferralsFeature::Find(const std::string& id, const std::string& services) {
    const auto found =
        std::ranges::find_if(claims, [&](const Claim& claim) { return claim.id == id && claim.services == services; });
    return found == claims.end() ? nullptr : &*found;
}

bool ReferralsFeature::Receive(const Delivery& payment) {
    const engine::JsonView content(payment.content);
    const std::string id = content["friend"].Text();
    // One answer can pay for friends who were never claimed here, so a missing claim is added. The
    // search uses the services of the payment, not the current ones.
    if (!Find(id, payment.services))
        claims.push_back({id, payment.services});
    // exchange returns the old value: the first delivery for a friend adds the crystals, a
    // repeated one finds true and adds nothing.
    if (!std::exchange(Find(id, payment.services)->isPaid, true))
        Core().GameAdapter()->AddHardCurrency(content["crystals"].Double());
    return true;
}

Operation<RewardTakeAnswer> ReferralsFeature::TakeInviteReward(std::string installationId) {
    // isPaid stops a second payment, isAsked a second question while the first is still open.
    // isAsked isn't saved, so a claim loaded from a save can be asked again.
    if (const Claim* known = Find(installationId); known && (known->isPaid || known->isAsked))
        co_return {-1, "This reward is claimed already"};
    if (!Find(installationId))
        claims.push_back({installationId});
    Find(installationId)->isAsked = true;
    auto& save = *QNGC::Feature<SaveFeature>();
    // The claim must be saved before the service hears of it. If the game ends after the approval,
    // the saved claim is what lets AskAgain fetch the reward.
    const auto noted = co_await save.SaveAndWait(SaveOptions().DoIgnoreSaveTimer());
    AsyncResult<RewardTakeAnswer> answer(-1, "The claim could not be saved, so the service wasn't asked");
    if (noted.Success())
        answer = co_await module->TakeReward(Core().PlayerId(), installationId);

    // Searched anew, because claims may have changed during the waits above.
    Claim* claim = Find(installationId);
    // The answer for another friend may have paid this reward, too.
    if (!claim || claim->isPaid)
        co_return {-1, "The claim belongs to a save that is no longer loaded"};
    claim->isAsked = false;
    // A success with a count of 0 is treated like a refusal: the claim is dropped and not
    // repeated. Other errors keep it for the next start.
    const bool grantsNothing = answer.Success() && answer.Result().rewardCount < 1;
    // The erase voids claim, so it must not be used below.
    if (grantsNothing || remote::IsRefusal(answer.ErrorCodeOrDefault()))
        claims.erase(claims.begin() + (claim - claims.data()));
    if (grantsNothing)
        co_return {-1, "The service gives no reward for this friend"};
    if (!answer.Success())
        co_return answer;
    const RewardTakeAnswer& granted = answer.Result();
    // With a count of 3 and three friends in the answer, this gets three deliveries of one reward
    // each. With a count of 3 and one friend listed, it gets one delivery of three rewards for the
    // friend who was asked about.
    std::vector<Delivery> payments;
    const auto pay = [&](const std::string& id, int rewards) {
        // The id is made only from the mark and the friend, so a repeated claim gives the same id
        // again.
        payments.push_back({.id = "friend " + MarkHere() + " " + id,
                            .kind = friendKind,
                            .services = MarkHere(),
                            .time = TimeModule::ActualTime(),
                            .content = {{"friend", id}, {"crystals", module->CalculateReward(rewards)}}});
    };
    // If the service has approved one reward for each friend in the answer, each is paid by itself.
    if (granted.rewardCount == std::ssize(granted.rewards))
        for (const RewardedItem& item : granted.rewards)
            pay(item.InstallationId, 1);
    else
        pay(installationId, granted.rewardCount);
    // If this fails, the event isn't raised and the claim isn't erased.
    if (const auto paid = co_await save.Deliveries().Add(std::move(payments)); !paid.Success())
        co_return {paid.ErrorCodeOrDefault(), paid.ErrorMessage()};
    OnRewardTaken.Raise(granted);
    co_return answer;
}

}  // namespace framework
