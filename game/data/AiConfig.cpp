#include "game/data/AiConfig.h"

#include "engine/base/Archive.h"

namespace game {

void AiConfig::Describe(engine::Archive& archive) {
    archive("return_to_base_hp", ReturnToBaseHp)("return_to_base_hp_when_attack_tower", ReturnToBaseHpWhenAttackTower)(
        "back_to_tower_hp", BackToTowerHp)("mine_check_cooldown", MineCheckCooldown)(
        "end_game_avrg_lvl", EndGameAverageLevel)("neutral_creep_attack_time", NeutralCreepAttackTime)(
        "neutral_creep_return_distance", NeutralCreepReturnDistance)("take_mine_min_level", TakeMineMinLevel);
}

}  // namespace game
