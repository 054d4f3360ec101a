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

    float ReturnToBaseHp = 0;
    float ReturnToBaseHpWhenAttackTower = 0;
    float BackToTowerHp = 0;
    float MineCheckCooldown = 0;
    int EndGameAverageLevel = 0;
    float NeutralCreepAttackTime = 0;
    float NeutralCreepReturnDistance = 0;  // map units
    int TakeMineMinLevel = 0;
};

}  // namespace game
