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

class ClanMembers : public foundation::OperationOwner {
public:
    template <class T = void>
    using Operation = foundation::Operation<T>;

    ClanMembers(ClanCore& core, clans::State& state) : core(core), state(state) {}

    Operation<> JoinClan(ClanPtr clan);
    Operation<> LeaveClan();  // also ends the clan if the player owns it
    Operation<> DeleteClan();

    Operation<std::vector<ClanUserPtr>> GetIncomingPlayers();
    // seen: the other player's role as it was shown when this player decided. If it has changed since, nothing happens.
    Operation<> PromotePlayer(std::string playerId, ClanRole seen);  // also accepts a player who asks to join
    Operation<> DemotePlayer(std::string playerId, ClanRole seen);
    Operation<> KickFromClan(std::string playerId, ClanRole seen);

    Operation<> SwitchPushes(remote::PushType status);
    void RestorePushSetting();

private:
    template <class C>
    Operation<> Moderate(std::string playerId, ClanRole seen, void (*apply)(Clan& clan, const std::string& playerId));
    Operation<> SettleBattle();
    void GiveUpBattle() const;
    Operation<> Parted(foundation::AsyncResult<> answer, std::string clanId, UserStatus how);
    void Part(UserStatus how);

    ClanCore& core;
    clans::State& state;
    std::set<std::string> decidesAbout;  // ids of players about whom a decision is on its way to the service
};

}  // namespace framework
