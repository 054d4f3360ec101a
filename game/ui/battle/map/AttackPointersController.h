#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {
class MapObject;

// Finds the places where the player is attacked, and makes ArrowDirection show arrows to them.
class AttackPointersController : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

protected:
    void OnBattle() override;

private:
    struct BattleZone {
        engine::Ref<engine::Object> pointer;  // the arrow's target, moved to the attacker; inactive without a fight
        engine::Ref<MapObject> attacker;      // the enemy to whom the arrow points; null: this zone is free
        bool isOn = false;
    };

    engine::Task<> CheckBattles();
    void CheckBattleZones();
    void CheckNewBattles();
    template <class Call>
    void ForEachAttacker(Call call) const;
    bool CheckDistance(engine::Vec2 position) const;

    engine::Ref<engine::Object> arrow;
    int count = 6;
    float distanceBetweenBattles = 15;  // in map units; attackers closer together than this belong to one fight
    std::vector<BattleZone> battleZones;
};

}  // namespace game
