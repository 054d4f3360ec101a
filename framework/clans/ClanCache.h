#pragma once

#include <map>
#include <memory>
#include <string>

#include "foundation/Operation.h"
#include "framework/clans/Clan.h"

namespace framework {
class ClanCore;

// Each clan that was looked at, as the one object that all share.
class ClanCache : public foundation::OperationOwner {
public:
    explicit ClanCache(ClanCore& core) : core(core) {}

    ClanPtr GetClan(const std::string& clanId) { return Own(clanId); }  // as it is known, maybe not yet
    foundation::Operation<ClanPtr> LoadClanAsync(std::string clanId, bool force = false);  // asks, unless lately told

private:
    friend class ClanCore;
    friend class ClanTops;

    std::shared_ptr<Clan> Own(const std::string& clanId);

    ClanCore& core;
    std::map<std::string, std::shared_ptr<Clan>> cachedClans;
};

}  // namespace framework
