/*
 * Talks to the referral service about the link, the list of rewards and the taking of a reward.
 * The constructor registers the service's address, so it must run before a request.
 * LoadRewardInformation keeps its last list for reloadPeriod seconds, and TakeReward updates that
 * list, so NotTakenCount changes without a new load. An empty player id ends each of the three
 * operations with -1 before anything is sent.
 */
#include "framework/marketing/referrals/ReferralsModule.h"

#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/core/Answer.h"
#include "engine/data/JsonView.h"
#include "foundation/Security.h"
#include "framework/backend/network/NetworkApiRequest.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/TimeModule.h"
#include "remote/Invitation.h"

namespace framework {

using engine::Json;
using foundation::AsyncResult;
using foundation::Operation;

ReferralsModule::ReferralsModule(ReferralsParameters given) : IReferralsModule(std::move(given)) {
    // Reads the url from the member, because given has been moved into the base.
    Servers::Get().SetAddress(remote::referrals, parameters.url);
}

Operation<std::string> ReferralsModule::LoadLink(std::string playerId) {
    using Result = AsyncResult<std::string>;
    if (playerId.empty())
        co_return {-1, "Incorrect PlayerId"};
    // The line from OwnInvitation comes first; the service is asked for a link only if that line
    // is empty.
    link = remote::OwnInvitation::Get().LineFor(playerId);
    if (HasConnectionLink())
        co_return ConnectionLink();
    // Turns the two callbacks into one result to wait for: whichever runs calls done, and the
    // coroutine goes on.
    const Result loaded = co_await engine::Answer<Result>([&](engine::Done<Result> done) {
        std::make_shared<NetworkGetRequest>(
            Servers::Get().AddressOf(remote::referrals) + "/" + remote::GetInviteLink::path,
            Json{{"player_id", playerId}},
            [done](const Json& response) { done(engine::JsonView(response)["link"].Text()); },
            [done](std::int64_t code, std::string why) {
                done({code, std::move(why)});
            })
            ->Start();
    });
    // After a failure link stays empty, so HasConnectionLink is false and the next call tries
    // again.
    if (loaded.Success())
        link = loaded.Result();
    co_return loaded;
}

Operation<IReferralsModule::Information> ReferralsModule::LoadRewardInformation(std::string playerId) {
    if (playerId.empty())
        co_return {-1, "Incorrect PlayerId"};
    // With a reloadPeriod of 300, a list loaded at 1000 is returned up to 1299; at 1300 the
    // service is asked again.
    if (rewardInformation && TimeModule::ActualTime() - rewardInfoLoadTime < parameters.reloadPeriod)
        co_return rewardInformation;
    const auto answer = co_await Servers::Get().Ask(remote::GetRewardList{.playerId = playerId});
    if (!answer.Success())
        co_return {answer.ErrorCodeOrDefault(), answer.ErrorMessage()};
    // Set only after a success, so a failed load leaves the old list and its time as they were.
    rewardInfoLoadTime = TimeModule::ActualTime();
    rewardInformation = std::make_shared<RewardInformation>(answer.Result());
    co_return rewardInformation;
}

Operation<RewardTakeAnswer> ReferralsModule::TakeReward(std::string playerId, std::string installationId) {
    if (playerId.empty() || installationId.empty())
        co_return {-1, "Incorrect incoming data"};
    remote::TakeReward claim;
    claim.playerId = std::move(playerId);
    claim.ids = {std::move(installationId)};
    claim.rand = foundation::Security::GetRandKey();
    // Comes last, when the player, the ids and rand are filled in.
    claim.key = claim.Signature();
    const auto granted = co_await Servers::Get().Ask(claim);
    if (!granted.Success())
        co_return {granted.ErrorCodeOrDefault(), granted.ErrorMessage()};
    // The answer's key must fit the claim and the count. If it doesn't, neither the list nor the
    // number of friends changes.
    if (!engine::SameLetters(granted.Result().key, claim.KeyOf(granted.Result().count)))
        co_return {-1, "Parse server answer error"};
    const RewardTakeAnswer answer{granted.Result().count, granted.Result().rewards};
    // Null if no list was loaded yet. The list is shared, so those who got it from
    // LoadRewardInformation see the update, too.
    if (rewardInformation)
        rewardInformation->Validate(answer);
    CountFriend();
    co_return answer;
}

}  // namespace framework
