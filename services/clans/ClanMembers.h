#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "remote/clans/ClanChat.h"
#include "remote/clans/ClanMembers.h"
#include "services/Player.h"
#include "services/Table.h"
#include "services/clans/KeptClan.h"

namespace services {
class Clans;

class ClanMembers {
public:
    explicit ClanMembers(Clans& clans);
    void Describe(engine::Archive& archive);

    remote::Flag<"successful"> Join(const remote::JoinToClan& ask);
    remote::Flag<"successful"> Leave(const remote::LeaveClan& ask);
    remote::Flag<"successful"> Delete(const remote::DeleteClan& ask);
    remote::IncomingPlayers Incoming(const remote::GetIncomingPlayers& ask);
    remote::Flag<"successful"> Kick(const remote::KickFromClan& ask);
    remote::Flag<"successful"> Promote(const remote::PromoteUser& ask);
    remote::Flag<"successful"> Demote(const remote::DemoteUser& ask);
    remote::Flag<"sent_successful"> Push(const remote::SwitchPushes& ask);
    remote::Flag<"ping_sent"> Ping(const remote::PingPlayer& ask);

    void NoteDay(const std::string& playerId);
    void ReplaceLostLeaders();  // gives a clan another leader if its own has been away for long
    void MoveFutureTimes() { leadersChecked = 0; }
    void SetRole(Player player, remote::ClanRole role);
    // Removes the player from the clan and notes the reason, which he is told.
    void Part(Player player, const KeptClan& from, remote::UserStatus how, const std::string& by);

    int kicksADay = 5;
    std::int64_t pingPause = 8 * 3600;  // seconds until a member can call the same member again

private:
    struct Call {
        void Describe(engine::Archive& row) { row("name", name)("date", date); }
        std::string name;  // the ids of the caller and of the called member
        std::int64_t date = 0;
    };

    // the member that the request is about; refused if this moderator may not decide about him
    Player Below(const auto& ask);
    void HandOver(KeptClan clan, Player leader, Player next, const remote::ClanChatFeedInfo& news);
    std::optional<Player> NextLeader(const std::string& clanId, int daysThere);
    void Free(const Player& player, remote::UserStatus how, const std::string& by = {});
    void ThinOut(const std::string& clanId);

    Clans& clans;
    Table<Call> calls;
    std::int64_t leadersChecked = 0;
};

}  // namespace services
