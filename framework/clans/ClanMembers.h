#pragma once

#include <set>
#include <string>
#include <vector>

#include "foundation/Operation.h"
#include "framework/clans/Clan.h"

namespace framework {
class ClanCore;

namespace clans {
class State;
}

// Who comes, who goes, and who has a say: the player in a clan, and he with its other members.
class ClanMembers : public foundation::OperationOwner {
public:
    template <class T = void>
    using Operation = foundation::Operation<T>;

    ClanMembers(ClanCore& core, clans::State& state) : core(core), state(state) {}

    Operation<> JoinClan(ClanPtr clan);
    Operation<> LeaveClan();  // it ends with its leader
    Operation<> DeleteClan();

    Operation<std::vector<ClanUserPtr>> GetIncomingPlayers();
    // seen: as what he knew the other one when he decided. Nothing happens to who is another by now.
    Operation<> PromotePlayer(std::string playerId, ClanRole seen);  // who asks to join becomes a member
    Operation<> DemotePlayer(std::string playerId, ClanRole seen);
    Operation<> KickFromClan(std::string playerId, ClanRole seen);

    Operation<> SwitchPushes(remote::PushType status);
    void RestorePushSetting();  // his choice goes with him into a new clan

private:
    template <class C>
    Operation<> Moderate(std::string playerId, ClanRole seen, void (*apply)(Clan& clan, const std::string& playerId));
    Operation<> SettleBattle();  // he takes what he has won
    void GiveUpBattle() const;   // that goes on
    Operation<> Parted(foundation::AsyncResult<> answer, std::string clanId, UserStatus how);
    void Part(UserStatus how);

    ClanCore& core;
    clans::State& state;
    std::set<std::string> decidesAbout;  // members, until the service has answered
};

}  // namespace framework
