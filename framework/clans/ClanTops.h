#pragma once

#include <string>
#include <vector>

#include "engine/language/Characters.h"
#include "framework/clans/Clan.h"
#include "remote/GameServer.h"

namespace framework {

// What is looked for among all clans.
struct ClanSearch {
    bool CanSearch() const { return engine::Utf16Length(search) > 2; }  // its name is worth a question
    bool operator==(const ClanSearch&) const = default;

    std::string search, country;
    bool publicOnly = false, canJoin = false;  // canJoin: only those that take the player with his score
};

// One page of clans, the best first, and the player's own among them or not.
struct TopResponse {
    std::vector<ClanPtr> Clans;
    ClanPtr UserClan;                                // none: he has no clan
    std::vector<remote::CountryTopEntry> countries;  // where the service tells them
};

// One page of players. Their profiles are known.
using UserTopResponse = remote::UserTopResponse;

}  // namespace framework
