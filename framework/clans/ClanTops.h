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

struct ClanSearch {
    bool CanSearch() const { return engine::Utf16Length(search) > 2; }
    bool operator==(const ClanSearch&) const = default;

    std::string search, country;
    // canJoin: only clans for which the player's score is high enough
    bool publicOnly = false, canJoin = false;
};

struct TopResponse {
    std::vector<ClanPtr> Clans;
    ClanPtr UserClan;                                // also if it isn't on this page; null if the player has no clan
    std::vector<remote::CountryTopEntry> countries;  // only sent with the recommended clans
};

using UserTopResponse = remote::UserTopResponse;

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
