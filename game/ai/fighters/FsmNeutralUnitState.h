#pragma once

#include <string_view>

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class FightUnit;
class MapObject;
class NeutralCreepRootState;

// What a creep of the map does: it guards a place. Each step takes one frame.
class FsmNeutralUnitState : public FsmState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) final;
    virtual std::string_view StateName() const = 0;  // by which it is registered

protected:
    virtual void Step() = 0;  // only while there is a unit

    NeutralCreepRootState& RootState() const;
    MapObject* TryGetTargetUnit() const;  // the enemy nearest to the creep's place; none

    engine::Ref<FightUnit> Unit;
};

}  // namespace game
