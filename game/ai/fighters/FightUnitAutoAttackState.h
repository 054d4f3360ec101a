#pragma once

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class FightUnit;
class FoundObjects;
class MapObject;
class MapObjectList;

// A unit picks fights with enemies that come near, goes back to the target of its order, and strikes back.
class FightUnitAutoAttackState : public FsmState {
public:
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    void ChooseTarget() const;
    bool MayPickAnother() const;                   // the unit is not bound to the enemy that it has
    bool LeadsBack(const MapObject& enemy) const;  // away from the castle that its player has sent it to
    void AttackNearest(const FoundObjects& enemies) const;
    void TriggeredOnAttack(const MapObjectList& attackers) const;

    engine::Ref<FightUnit> unit;
};

}  // namespace game
