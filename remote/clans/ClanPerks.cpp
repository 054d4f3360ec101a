/*
 * Maps the answers about perks to their keys. The key "perks" holds a list of GamePerk both in the
 * answer to a level-up and in each entry of "players".
 */
#include "remote/clans/ClanPerks.h"

namespace remote {

void GetPerksAndSpheresAnswer::Describe(engine::Archive& archive) {
    archive("available_perks", availablePerksCount)("spheres_count", spheresCount);
    archive("spheres_for_perk", maxSpheresCount)("max_level", maxPerkLevel);
}

void LevelUpPerkAnswer::Describe(engine::Archive& archive) { archive("perks", activePerks); }

void PlayerPerkInfo::Describe(engine::Archive& archive) { archive("player_id", playerId)("perks", activePerks); }

void PlayersPerks::Describe(engine::Archive& archive) { archive("players", players); }

}  // namespace remote
