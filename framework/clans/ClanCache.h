#pragma once

#include <map>
#include <memory>
#include <string>

#include "foundation/Operation.h"
#include "framework/clans/Clan.h"

namespace framework {
class ClanCore;

class ClanCache : public foundation::OperationOwner {
public:
    explicit ClanCache(ClanCore& core) : core(core) {}

    // Returns at once. Until the clan is loaded, only its id is set.
    ClanPtr GetClan(const std::string& clanId) { return FindOrAdd(clanId); }
    foundation::Operation<ClanPtr> LoadClanAsync(std::string clanId, bool force = false);

private:
    friend class ClanCore;
    friend class ClanTops;

    std::shared_ptr<Clan> FindOrAdd(const std::string& clanId);

    ClanCore& core;
    std::map<std::string, std::shared_ptr<Clan>> cachedClans;
};

}  // namespace framework
