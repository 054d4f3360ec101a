#pragma once

#include <string>
#include <vector>

#include "engine/language/Characters.h"
#include "foundation/Operation.h"
#include "framework/clans/Clan.h"
#include "remote/GameServer.h"
#include "remote/clans/ClanTops.h"

namespace framework {
class ClanCore;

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

// Which clans there are, and how they and their players stand.
class ClanTops : public foundation::OperationOwner {
public:
    template <class T>
    using Operation = foundation::Operation<T>;

    explicit ClanTops(ClanCore& core) : core(core) {}

    Operation<std::vector<ClanPtr>> SearchClan(ClanSearch search, int page);
    Operation<TopResponse> GetRecommendedClans();
    // timeType: "all_time", "weekly", "daily". Without a country it is the world's.
    Operation<TopResponse> GetTimeTop(int page, std::string timeType, std::string country = {});
    Operation<UserTopResponse> GetUsersTop(int page, std::string timeType, std::string country = {});

private:
    ClanCore& core;
};

}  // namespace framework
