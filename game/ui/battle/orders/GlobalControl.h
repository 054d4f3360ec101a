#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {
class GlobalControlMsg;
class IGameMessage;
class LitButton;

enum class ControlState { None, Attack, Protect, Hold };

// The orders to all: at the enemy's castle, home, and hold your ground. It is there while fighters are selected, and
// shows which order they follow until the player gives them another one on the map.
class GlobalControl : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    // A second press ends the order.
    void Attack() { Toggle(ControlState::Attack); }
    void Protect() { Toggle(ControlState::Protect); }
    void Hold() { Toggle(ControlState::Hold); }
    ControlState CurrentState() const { return currentState; }
    static bool HasAttack();  // in the campaign the player leads his army on the map himself

protected:
    void OnBattle() override;

private:
    void OnOtherOrder(const IGameMessage& message);
    void Toggle(ControlState state);
    void ChangeState(ControlState state);
    void Order(ControlState state, bool isBegin) const;
    GlobalControlMsg MessageOf(ControlState state, bool isBegin) const;
    void RememberOrder(ControlState state) const;
    void SetUnitsHold(bool isHold) const;
    engine::Task<> LetGo();
    void OnSelectedCountChanged(int count);
    void FollowHold();
    void ShowState() const;
    bool IsAnyUnitHold() const;

    engine::Ref<LitButton> attackBtn, protectBtn, holdBtn;
    ControlState currentState = ControlState::None;
};

}  // namespace game
