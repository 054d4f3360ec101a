#pragma once

#include <string>
#include <vector>

#include "engine/language/Characters.h"
#include "foundation/Operation.h"
#include "framework/clans/Clan.h"
#include "remote/clans/ClanTops.h"
#include "remote/gameserver/Ranking.h"

namespace framework {
class ClanCore;

// The conditions of a search for clans.
struct ClanSearch {
    bool CanSearch() const { return engine::Utf16Length(search) > 2; }  // whether the text is long enough to search for
    bool operator==(const ClanSearch&) const = default;

    std::string search, country;
    // canJoin: only clans that don't require a higher score than the player has
    bool publicOnly = false, canJoin = false;
};

// One page of a ranking of clans, the best first. The player's own clan comes along even if it isn't on this page.
struct TopResponse {
    std::vector<ClanPtr> Clans;
    ClanPtr UserClan;                                // null if the player has no clan
    std::vector<remote::CountryTopEntry> countries;  // empty if the service doesn't send a ranking of countries
};

// One page of a ranking of players. Their profiles are already loaded.
using UserTopResponse = remote::UserTopResponse;

// Searches for clans, and loads the rankings of clans and players.
class ClanTops : public foundation::OperationOwner {
public:
    template <class T>
    using Operation = foundation::Operation<T>;

    explicit ClanTops(ClanCore& core) : core(core) {}

    Operation<std::vector<ClanPtr>> SearchClan(ClanSearch search, int page);
    Operation<TopResponse> GetRecommendedClans();
    // timeType: "all_time", "weekly" or "daily". An empty country means the whole world.
    Operation<TopResponse> GetTimeTop(int page, std::string timeType, std::string country = {});
    Operation<UserTopResponse> GetUsersTop(int page, std::string timeType, std::string country = {});

private:
    ClanCore& core;
};

}  // namespace framework
