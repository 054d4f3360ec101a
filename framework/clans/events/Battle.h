#pragma once

#include <string>

#include "remote/clans/ClanBattles.h"

namespace framework {

// clansData is sorted, the best clan first.
class Battle : public remote::Battle {
public:
    explicit Battle(const remote::Battle& told) {
        id = told.id;
        FromJson(told);
    }

    // true once the final ranking and the best players have been loaded after the battle's end
    bool FinalBattleDataWasLoaded = false;

    bool FromJson(const remote::Battle& told);  // returns false and changes nothing if `told` is another battle
    bool IsOnProcess(std::int64_t now) const { return StartDate <= now && now <= EndDate; }
    std::int64_t LastMoment() const { return LastVictory > 0 ? LastVictory : EndDate; }
    // whether victories still count
    bool IsFought(std::int64_t now) const { return StartDate <= now && now <= LastMoment(); }
    // A battle that is only announced has no end date yet.
    bool IsOver(std::int64_t now) const { return EndDate > 0 && now > EndDate; }
    int PlaceOf(const std::string& clanId) const;  // counted from 1; 0 if the clan isn't in the ranking
};

}  // namespace framework
