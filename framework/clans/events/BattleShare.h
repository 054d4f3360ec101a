#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"

namespace framework {

// What the player has had of the clans' battles, and what he may still get. Each services number theirs alike: of the
// battles of one he has had nothing at another.
struct BattleShare {
    void Describe(engine::Archive& archive) {
        if (archive.Reading())
            lastFought = -1;
        archive("rwrd_id", lastTakenRewardBattleId)("rwrd_top_key", lastTakenTopRewardId);
        archive("lst_top_anltcs_key", lastTopPositionIdInAnalytics)("lst_entrd", lastEntered)("lst_clan", foughtFor);
        archive("lst_fght", lastFought);
        if (lastFought < 0)  // older saves counted each one in which he stood
            lastFought = lastEntered;
    }

    std::int64_t lastEntered = 0;  // the last battle in which he was seen to stand
    std::int64_t lastFought = 0;   // the last one in which he has won something
    std::string foughtFor;         // the clan for which he did; empty: nothing is left to take
    foundation::PLong lastTakenRewardBattleId, lastTakenTopRewardId, lastTopPositionIdInAnalytics;
};

}  // namespace framework
