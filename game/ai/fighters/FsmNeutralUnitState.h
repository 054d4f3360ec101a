#pragma once

#include <string_view>

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class FightUnit;
class MapObject;
class NeutralCreepRootState;

// The base of a neutral creep's states. Each creep guards a place.
class FsmNeutralUnitState : public FsmState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) final;
    virtual std::string_view StateName() const = 0;

protected:
    virtual void Step() = 0;

    NeutralCreepRootState& RootState() const;
    MapObject* TryGetTargetUnit() const;  // the enemy nearest to the place that the creep guards, or null

    engine::Ref<FightUnit> Unit;
};

}  // namespace game
