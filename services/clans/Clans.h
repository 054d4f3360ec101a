#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "remote/clans/Clans.h"
#include "services/LocalService.h"
#include "services/Player.h"
#include "services/Table.h"
#include "services/clans/ClanBattles.h"
#include "services/clans/ClanChat.h"
#include "services/clans/ClanMembers.h"
#include "services/clans/ClanPerks.h"
#include "services/clans/ClanTops.h"
#include "services/clans/KeptClan.h"
#include "services/clans/Warehouse.h"
#include "services/clans/WorldChat.h"

namespace services {

// Knows all clans. Its parts, such as `chat` and `battles`, do most of the work, each for one topic.
class Clans : public LocalService {
public:
    Clans();
    void Describe(engine::Archive& archive) override;
    void CatchUp(const WebCall& call) override;
    void MoveFutureTimes() override;

    remote::Clan Create(const remote::CreateClan& ask);
    remote::ClanUpdated Update(const remote::UpdateClan& ask);
    remote::ClanView View(const remote::GetClan& ask);
    remote::PlayersClanDataUnion OfPlayers(const remote::GetClansByPlayersIds& ask);
    remote::ClanUserAnswer ViewUser(const remote::GetClanUser& ask);
    remote::PlayerMainInfo MainInfo(const remote::GetUserMainInfo& ask);
    remote::ClanCounters Counters(const remote::GetClanCounters& ask);
    remote::UpdateScoreAnswer Score(const remote::UpdateScore& ask);

    using Kept = KeptClan;
    int maxUsers = 40;

    // Updates the clan's totals and badges; call it when its members or their cups have changed.
    void Recount(const std::string& clanId);
    // updates the totals, but not the badges, of all clans with members in the table `of`, such as "company"
    void RecountWithMembers(const std::string& of);
    // Cups that a player has just won or lost in the arena. Count and CountAll also store `player` in the database.
    struct Cups {
        Player& player;
        int change = 0;
        std::string enemy = {};  // the opponent; empty if he isn't known
    };
    void Count(Cups cups, std::int64_t time);
    void CountAll(const std::vector<Cups>& people, std::int64_t time);
    // gives the clan the badge's level for this value, if that is higher than its present one
    void Award(Kept& clan, const std::string& badge, std::int64_t value);
    void Disband(const std::string& clanId);
    void RepairClans();  // gives each clan without a leader a new one, or disbands it if it has no members

    Table<Player> players{*this, "players", {"clan_id"}};
    Table<Kept> clans{*this, "clans", {"score", "season"}};
    ClanChat chat{*this};
    Warehouse warehouse{*this};
    ClanBattles battles{*this};
    WorldChat world{*this};
    ClanMembers members{*this};
    ClanTops tops{*this};
    ClanPerks perks{*this};

    // The member who acts in a clan. Refused if he isn't in the clan or his role is too low. code: that of the refusal
    // if he isn't in the clan; lookAnew makes his game ask again in which clan he is.
    static constexpr int notInClan = 99, lookAnew = 9;
    Player Member(const std::string& id, const std::string& clanId = {},
                  remote::ClanRole least = remote::ClanRole::Member, int code = notInClan);
    // Throws a Refusal if there is no such clan.
    Kept Existing(const std::string& clanId);

    // Counts changes, for the short request that members' devices send every few seconds. After a restart, the counters
    // begin at different numbers.
    struct Changes {
        std::int64_t clan = 0, chat = 0, cups = 0;
    };
    Changes& ChangesOf(const std::string& clanId) {
        return changes.try_emplace(clanId, Now(), Now(), Now()).first->second;
    }

private:
    int Season() const;

    std::map<std::string, Changes> changes;  // by the clans' ids
};

}  // namespace services
