#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"

namespace framework {

// The prizes that the player has taken from clan battles, and what he may still get. There is one BattleShare for each
// of the services where he plays, because they number their battles separately.
struct BattleShare {
    void Describe(engine::Archive& archive) {
        if (archive.Reading())
            lastFought = -1;
        archive("rwrd_id", lastTakenRewardBattleId)("rwrd_top_key", lastTakenTopRewardId);
        archive("lst_top_anltcs_key", lastTopPositionIdInAnalytics)("lst_entrd", lastEntered)("lst_clan", foughtFor);
        archive("lst_fght", lastFought);
        if (lastFought < 0)  // older saves counted every battle that the player was in
            lastFought = lastEntered;
    }

    std::int64_t lastEntered = 0;  // the id of the last battle that the player was in
    std::int64_t lastFought = 0;   // the id of the last battle in which the player has won points
    std::string foughtFor;  // the player's clan in that last battle (lastEntered); empty if no prize is left to take
    foundation::PLong lastTakenRewardBattleId, lastTakenTopRewardId, lastTopPositionIdInAnalytics;
};

}  // namespace framework
