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

// Knows all clans, and what each is made of. What they do is the business of its parts.
class Clans : public LocalService {
public:
    Clans();
    void Describe(engine::Archive& archive) override;
    void Before(const WebCall& call) override;
    void ComeBack() override;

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

    void Recount(const std::string& clanId);         // its members have changed
    void RecountWithMembers(const std::string& of);  // that table: many of them have changed
    // What the arena has just given to a player, or taken from him, and when he won it. His row is written.
    struct Cups {
        Player& player;
        int change = 0;
        std::string enemy = {};  // from whom, where that is known
    };
    void Count(Cups cups, std::int64_t time);
    void CountAll(const std::vector<Cups>& people, std::int64_t time);
    void Award(Kept& clan, const std::string& badge, std::int64_t value);  // when it has come so far
    void Disband(const std::string& clanId);
    void Mend();  // players are gone: each clan has a leader, or is no more

    Table<Player> players{*this, "players", {"clan_id"}};
    Table<Kept> clans{*this, "clans", {"score"}};
    ClanChat chat{*this};
    Warehouse warehouse{*this};
    ClanBattles battles{*this};
    WorldChat world{*this};
    ClanMembers members{*this};
    ClanTops tops{*this};
    ClanPerks perks{*this};

    // Who acts in a clan. Whoever is not in it, or not high enough, is refused. In the chat he hears the code for which
    // his device looks anew where he is.
    static constexpr int notInClan = 99, lookAnew = 9;
    Player Member(const std::string& id, const std::string& clanId = {},
                  remote::ClanRole least = remote::ClanRole::Member, int code = notInClan);
    Kept Existing(const std::string& clanId);  // refuses what is no clan's number: it may come from anybody

    // How often something has changed, for the short question of all devices. It begins anew with the services, at
    // another number.
    struct Changes {
        std::int64_t clan = 0, chat = 0, cups = 0;
    };
    Changes& ChangesOf(const std::string& clanId) {
        return changes.try_emplace(clanId, Now(), Now(), Now()).first->second;
    }

private:
    int Season() const;

    int season = 0;                          // the season for which the clans' cups were added up
    std::map<std::string, Changes> changes;  // by clan
};

}  // namespace services
