/*
 * Maps the battle structs to named keys in an archive; a key such as "time_upd" is part of the
 * service's format, so renaming the field UpdateTime must leave it as it is.
 */
#include "remote/clans/ClanBattles.h"

#include "remote/Entries.h"

namespace remote {

void BattleClanData::Describe(engine::Archive& archive) { archive("id", id)("score", Score)("time_upd", UpdateTime); }

void Battle::Describe(engine::Archive& archive) {
    archive("id", id)("start_date", StartDate)("end_date", EndDate)("last_victory", LastVictory)("clans", clansData);
}

void BattleInfo::Describe(engine::Archive& archive) { archive("battle", battle); }

void BattleTopUsers::Describe(engine::Archive& archive) { Entries(archive, "users", users); }

}  // namespace remote
