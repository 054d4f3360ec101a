#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Button;
}

namespace game {
class GlobalControlMsg;
class IGameMessage;
class LitButton;

enum class ControlState { None, Attack, Protect, Hold };

// The buttons with orders for all selected fighters: attack the enemy's castle, return to protect their own, and hold
// their position. The button of the present order is lit.
class GlobalControl : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    // Give the order, or end it if it already applies.
    void Attack() { Toggle(ControlState::Attack); }
    void Protect() { Toggle(ControlState::Protect); }
    void Hold() { Toggle(ControlState::Hold); }
    ControlState CurrentState() const { return currentState; }
    // True in the arena, in duels and in the tutorial's battles. In the campaign, the player must lead his army over
    // the map himself.
    static bool HasAttack();

protected:
    void OnBattle() override;

private:
    void ReplaceAttack();
    void TellHowToAttack();
    void RemoveSign();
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
    engine::Ref<engine::Button> howToAttack;
    engine::Ref<engine::Object> attackPlace, sign;  // the template of the sign at the enemy's castle, and the sign
    ControlState currentState = ControlState::None;
};

}  // namespace game
