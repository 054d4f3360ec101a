#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {
class MapObject;

// Finds where the player is attacked, and has arrows point there.
class AttackPointersController : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

protected:
    void OnBattle() override;

private:
    struct BattleZone {
        engine::Ref<engine::Object> pointer;  // where the arrow leads; switched off while there is no fight for it
        engine::Ref<MapObject> attacker;      // who began it; it is where he is
        bool isOn = false;
    };

    engine::Task<> CheckBattles();
    void CheckBattleZones();  // those that are over free their arrows
    void CheckNewBattles();
    template <class Call>
    void ForEachAttacker(Call call) const;
    bool CheckDistance(engine::Vec2 position) const;  // far enough from all others to be a battle of its own

    engine::Ref<engine::Object> arrow;
    int count = 6;  // shown at once
    float distanceBetweenBattles = 15;
    std::vector<BattleZone> battleZones;
};

}  // namespace game
