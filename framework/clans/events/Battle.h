#pragma once

#include <string>

#include "remote/clans/ClanBattles.h"

namespace framework {

// A weekend's fight of several clans. The best stands first.
class Battle : public remote::Battle {
public:
    explicit Battle(const remote::Battle& told) {
        id = told.id;
        FromJson(told);
    }

    bool FinalBattleDataWasLoaded = false;  // loaded after the battle's end, with the best players

    bool FromJson(const remote::Battle& told);  // false, and nothing has changed: it is another battle
    bool IsOnProcess(std::int64_t now) const { return StartDate <= now && now <= EndDate; }
    std::int64_t LastMoment() const { return LastVictory > 0 ? LastVictory : EndDate; }
    bool IsFought(std::int64_t now) const { return StartDate <= now && now <= LastMoment(); }  // victories count
    // One that is only announced has no end yet.
    bool IsOver(std::int64_t now) const { return EndDate > 0 && now > EndDate; }
    int PlaceOf(const std::string& clanId) const;  // from 1 on; 0: it does not take part
};

}  // namespace framework
