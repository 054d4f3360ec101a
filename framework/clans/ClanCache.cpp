#include "framework/clans/ClanCache.h"

#include <utility>

#include "framework/clans/ClanCore.h"
#include "framework/core/TimeModule.h"

namespace framework {

std::shared_ptr<Clan> ClanCache::FindOrAdd(const std::string& clanId) {
    std::shared_ptr<Clan>& clan = cachedClans[clanId];
    if (!clan)
        clan = std::make_shared<Clan>(clanId);
    return clan;
}

foundation::Operation<ClanPtr> ClanCache::LoadClanAsync(std::string clanId, bool force) {
    if (clanId.empty())
        co_return {-1, "Incorrect ClanId"};
    if (const ClanPtr clan = GetClan(clanId); !force && clan->IsValid(TimeModule::ActualTime()))
        co_return clan;
    co_return co_await core.GetClan(std::move(clanId));
}

}  // namespace framework
