#include "framework/clans/ClanMembers.h"

#include <utility>

#include "foundation/Logger.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/core/IGameAdapter.h"
#include "remote/clans/ClanMembers.h"
#include "remote/clans/Clans.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;
using namespace NetworkInvalidateCodes;

// The player may be in the clan even if the service refuses without a reason, or if its answer is lost. So his state is
// loaded again before the result is decided.
Operation<> ClanMembers::JoinClan(ClanPtr clan) {
    if (!clan || UserStatusUtils::InClan(state.Status()))
        co_return Refused;
    const AsyncResult<> answer =
        Agreed(co_await Servers::Get().Ask(remote::JoinToClan{.playerId = core.PlayerId(),
                                                              .clanId = clan->Id,
                                                              .score = static_cast<double>(core.Game().Score()),
                                                              .gameData = core.Game().GenerateAdditionalScoreData()}));
    if (!answer.Success() && answer.ErrorCode() != Refused.ErrorCode())
        co_return answer;
    state.Validated = false;
    if (auto* perks = core.Modules.Get<PerksStorage>())
        perks->InvalidateScore();
    co_await core.Validate();
    if (!answer.Success() && !state.IsUserClan(clan->Id))
        co_return answer;
    RestorePushSetting();
    AnalyticsExtension::OnJoinToClan(ClanCore::Analytics(), clan->Id, clan->Title);
    co_return {};
}

Operation<> ClanMembers::SettleBattle() {
    if (auto* events = core.Modules.Get<EventsCore>())
        co_return co_await events->BattleEvent.TakeAll();
    co_return {};
}

Operation<> ClanMembers::LeaveClan() {
    if (!state.IsUserInClan())
        co_return Refused;
    if (const auto settled = co_await SettleBattle(); !settled.Success() || !state.IsUserInClan())
        co_return settled.Success() ? Refused : settled;
    const std::string clanId = state.OwnClan()->Id;
    const bool disbands = state.OwnsClan();
    const AsyncResult<> answer =
        Agreed(co_await Servers::Get().Ask(remote::LeaveClan{.playerId = core.PlayerId(), .clanId = clanId}));
    co_return co_await Parted(answer, clanId, disbands ? UserStatus::ClanDisbanded : UserStatus::Left);
}

Operation<> ClanMembers::DeleteClan() {
    if (!state.OwnsClan())
        co_return Refused;
    if (const auto settled = co_await SettleBattle(); !settled.Success() || !state.OwnsClan())
        co_return settled.Success() ? Refused : settled;
    const std::string clanId = state.OwnClan()->Id;
    const AsyncResult<> answer =
        Agreed(co_await Servers::Get().Ask(remote::DeleteClan{.leaderId = core.PlayerId(), .clanId = clanId}));
    co_return co_await Parted(answer, clanId, UserStatus::ClanDisbanded);
}

// The player may be out of his clan even if the service's answer is a failure: an earlier answer was lost, or somebody
// had removed him before.
Operation<> ClanMembers::Parted(AsyncResult<> answer, std::string clanId, UserStatus how) {
    if (answer.Success()) {
        if (state.IsUserClan(clanId))
            Part(how);
        co_return {};
    }
    state.Validated = false;
    co_await core.Validate();
    if (state.IsUserClan(clanId))
        co_return answer;
    // A player whom somebody else has removed keeps his share of the battle's prizes.
    if (state.Status() == UserStatus::Left || state.KickerId == core.PlayerId())
        GiveUpBattle();
    co_return {};
}

void ClanMembers::GiveUpBattle() const {
    if (auto* events = core.Modules.Get<EventsCore>())
        events->BattleEvent.GiveUp();
}

void ClanMembers::Part(UserStatus how) {
    const ClanPtr clan = state.OwnClan();
    if (!clan)
        return;
    if (how == UserStatus::ClanDisbanded)
        AnalyticsExtension::OnDisbandClan(ClanCore::Analytics(), clan->Id, clan->Title);
    else
        AnalyticsExtension::OnLeaveClan(ClanCore::Analytics(), clan->Id, clan->Title);
    ++state.Requests;  // answers that are still on their way are out of date
    GiveUpBattle();
    core.Chat->CountUnread(0);
    state.Set({.status = how,
               .clanId = clan->Id,
               .clanTitle = clan->Title,
               .kickerId = how == UserStatus::ClanDisbanded ? core.PlayerId() : std::string(),
               .clanIcon = clan->Icon},
              nullptr);
    for (const auto& module : core.Modules)
        module->OnUserInfo({});
}

Operation<std::vector<ClanUserPtr>> ClanMembers::GetIncomingPlayers() {
    using Users = std::vector<ClanUserPtr>;
    if (!state.Is(ClanRole::Moderator))
        co_return FailureOf<Users>(Refused);
    const std::string clanId = state.OwnClan()->Id;
    const auto answer =
        co_await Servers::Get().Ask(remote::GetIncomingPlayers{.moderatorId = core.PlayerId(), .clanId = clanId});
    state.NoteIfStale(answer, LoadFeedInvalidateCode);
    if (!answer.Success())
        co_return FailureOf<Users>(answer);
    Users users;
    state.Change(clanId, [&](Clan& clan) { users = clan.SetJoinRequests(answer.Result().players); });
    const auto profiles = co_await PlayerProfileCache::Get().LoadPlayersAsync(IdsOf(users));
    if (!profiles.Success())
        Tell({"OnProfilesLoadFailed"}, profiles);
    co_return users;
}

// Does nothing while an earlier decision about the same player is on its way to the service, such as after a double
// tap.
template <class C>
Operation<> ClanMembers::Moderate(std::string playerId, ClanRole seen,
                                  void (*apply)(Clan& clan, const std::string& playerId)) {
    if (!state.Is(ClanRole::Moderator) || !decidesAbout.insert(playerId).second)
        co_return Refused;
    C command;
    command.playerId = playerId;
    command.moderatorId = core.PlayerId();
    command.seenRole = static_cast<int>(seen);
    const std::string clanId = command.clanId = state.OwnClan()->Id;
    const AsyncResult<> answer = Agreed(co_await Servers::Get().Ask(std::move(command)));
    decidesAbout.erase(playerId);
    if (answer.Success()) {
        state.Change(clanId, [&](Clan& clan) { apply(clan, playerId); });
        state.OnUserPerformImportantAction.Raise();
    } else {
        core.Validate();  // the clan may have changed since the player saw it, or the answer was lost
    }
    co_return answer;
}

Operation<> ClanMembers::PromotePlayer(std::string playerId, ClanRole seen) {
    return Moderate<remote::PromoteUser>(std::move(playerId), seen, [](Clan& clan, const std::string& id) {
        clan.SetRole(id, ClanRoleUtils::Promote(clan.GetUserClanRole(id)));
    });
}

Operation<> ClanMembers::DemotePlayer(std::string playerId, ClanRole seen) {
    return Moderate<remote::DemoteUser>(std::move(playerId), seen, [](Clan& clan, const std::string& id) {
        clan.SetRole(id, ClanRoleUtils::Demote(clan.GetUserClanRole(id)));
    });
}

Operation<> ClanMembers::KickFromClan(std::string playerId, ClanRole seen) {
    return Moderate<remote::KickFromClan>(std::move(playerId), seen,
                                          [](Clan& clan, const std::string& id) { clan.RemoveUser(id); });
}

Operation<> ClanMembers::SwitchPushes(remote::PushType status) {
    if (!state.IsUserInClan())
        co_return Refused;
    const AsyncResult<> answer =
        Agreed(co_await Servers::Get().Ask(remote::SwitchPushes{.playerId = core.PlayerId(), .pushStatus = status}));
    if (answer.Success())
        state.SetPushes(status);
    co_return answer;
}

void ClanMembers::RestorePushSetting() {
    if (state.User() && state.User()->PushesStatus != state.PushesStatus)
        SwitchPushes(state.PushesStatus);
}

}  // namespace framework
