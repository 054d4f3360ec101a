#pragma once

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class FightUnit;
class FoundObjects;
class MapObject;
class MapObjectList;

// Lets a fighter attack enemies that come near, return to the target of its order, and strike back.
class FightUnitAutoAttackState : public FsmState {
public:
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    void ChooseTarget() const;
    bool MayPickAnother() const;
    bool LeadsBack(const MapObject& enemy) const;
    void AttackNearest(const FoundObjects& enemies) const;
    void TriggeredOnAttack(const MapObjectList& attackers) const;

    engine::Ref<FightUnit> unit;
};

}  // namespace game
