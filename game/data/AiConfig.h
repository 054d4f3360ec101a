#pragma once

namespace engine {
class Archive;
}

namespace game {

// Settings for computer opponents and neutral creeps, from "ai_config.json". Only NeutralCreepReturnDistance has an
// effect; no code uses the others.
class AiConfig {
public:
    void Describe(engine::Archive& archive);

    float ReturnToBaseHp = 0;                 // the share of hit points at which an opponent's unit goes home
    float ReturnToBaseHpWhenAttackTower = 0;  // like ReturnToBaseHp, while the unit attacks a tower
    float BackToTowerHp = 0;                  // like ReturnToBaseHp, for going back to the opponent's own tower
    float MineCheckCooldown = 0;              // seconds between two checks of the gold mines
    int EndGameAverageLevel = 0;
    float NeutralCreepAttackTime = 0;
    float NeutralCreepReturnDistance = 0;  // how far around its place a creep guards
    int TakeMineMinLevel = 0;
};

}  // namespace game
