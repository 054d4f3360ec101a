#pragma once

namespace engine {
class Archive;
}

namespace game {

// How opponents and neutral creeps think: "ai_config.json".
class AiConfig {
public:
    void Describe(engine::Archive& archive);

    float ReturnToBaseHp = 0;                 // with so few hit points left an opponent's unit goes home
    float ReturnToBaseHpWhenAttackTower = 0;  // the same while it attacks a tower
    float BackToTowerHp = 0;                  // and goes back to its own tower
    float MineCheckCooldown = 0;              // seconds between two looks at the gold mines
    int EndGameAverageLevel = 0;
    float NeutralCreepAttackTime = 0;
    float NeutralCreepReturnDistance = 0;  // how far a creep's guard reaches around its place
    int TakeMineMinLevel = 0;
};

}  // namespace game
