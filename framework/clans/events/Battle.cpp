#include "framework/clans/events/Battle.h"

#include <algorithm>
#include <tuple>

namespace framework {

// A score that has arrived late doesn't replace a newer one.
bool Battle::FromJson(const remote::Battle& told) {
    if (told.id != id)
        return false;
    StartDate = told.StartDate;
    EndDate = told.EndDate;
    LastVictory = told.LastVictory;
    const auto before = std::exchange(clansData, told.clansData);
    for (remote::BattleClanData& clan : clansData) {
        const auto known = std::ranges::find(before, clan.id, &remote::BattleClanData::id);
        if (known != before.end() && clan.UpdateTime < known->UpdateTime)
            clan = *known;
    }
    std::ranges::sort(clansData, {}, [](const remote::BattleClanData& clan) {
        return std::tuple(-clan.Score, clan.UpdateTime, clan.id);
    });
    return true;
}

int Battle::PlaceOf(const std::string& clanId) const {
    const auto found = std::ranges::find(clansData, clanId, &remote::BattleClanData::id);
    return found == clansData.end() ? 0 : static_cast<int>(found - clansData.begin()) + 1;
}

}  // namespace framework
