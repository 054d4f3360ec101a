#include "game/ui/battle/orders/GlobalControl.h"

#include <algorithm>

#include "engine/core/Broker.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/map/MapController.h"
#include "game/map/MapInput.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/Enemies.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/kit/Hint.h"
#include "game/units/fight/FightUnit.h"

namespace game {

void GlobalControl::Describe(engine::Archive& archive) {
    archive.Needs("Attack", attackBtn).Needs("Protect", protectBtn).Needs("Hold", holdBtn);
    archive.Needs("HowToAttack", howToAttack);
    archive("attackPlace", attackPlace);
}

void GlobalControl::OnBattle() {
    attackBtn->WhenPressed(*this, [this] { Attack(); });
    protectBtn->WhenPressed(*this, [this] { Protect(); });
    holdBtn->WhenPressed(*this, [this] { Hold(); });
    if (!HasAttack())
        ReplaceAttack();
    Owner()->SetActive(false);

    player->Selection.onCount.Connect(this, &GlobalControl::OnSelectedCountChanged);
    for (const MessageID other : {MessageID::DeselectAllGlobalButton, MessageID::DeselectHoldButton})
        engine::Broker::Get().Connect(this, other, &GlobalControl::OnOtherOrder);
}

// Replaces the attack button by one that tells how to attack. If its place were empty, players who tap there by habit
// would send their army to the ground behind it.
void GlobalControl::ReplaceAttack() {
    engine::Destroy(attackBtn->Owner());
    howToAttack->Owner()->SetActive(true);
    howToAttack->onClick.Connect(this, &GlobalControl::TellHowToAttack);
    player->Orders.onMove.Connect(this, [this](engine::Vec3) { RemoveSign(); });
    player->Orders.onAttack.Connect(this, [this](MapObject&) { RemoveSign(); });
}

// Also moves the camera to the enemy's castle, and marks it with a sign until the player has given an order: in the
// dark, there would be nothing to tap.
void GlobalControl::TellHowToAttack() {
    constexpr float glides = 0.5f;
    const MapObject* castle = Enemies::CastleFor(*player);
    RemoveSign();
    if (castle) {
        MapInput::ScrollCameraTo(castle->Position(), glides);
        sign = engine::Instantiate(attackPlace.Get(), castle->Position(), MapController::Get()->WorldCanvas());
    }
    ShowHint(*howToAttack->Owner(), engine::TextTable::Get().Find(castle ? "HINT_SIEGE" : "HINT_LEAD"));
}

void GlobalControl::RemoveSign() { engine::Destroy(sign.Get()); }

bool GlobalControl::HasAttack() { return ArenaMode(BattleManager::GameMode()) || BattleManager::IsTutorial(); }

void GlobalControl::OnEnable() { ShowState(); }

// Deselected fighters keep their order, but the next selected ones may have another.
void GlobalControl::OnDisable() {
    currentState = ControlState::None;
    RemoveSign();
}

void GlobalControl::OnOtherOrder(const IGameMessage&) { ChangeState(ControlState::None); }

void GlobalControl::Toggle(ControlState state) { ChangeState(state == currentState ? ControlState::None : state); }

void GlobalControl::ChangeState(ControlState state) {
    if (state == currentState)
        return;
    // When an attack becomes a retreat, or the other way round, the fighters needn't stop in between.
    if (currentState == ControlState::Hold || state == ControlState::None)
        Order(currentState, false);
    Order(state, true);
    RememberOrder(state);
    currentState = state;
    ShowState();
    if (state == ControlState::Attack)
        Start(LetGo());
}

// Deselects the fighters a second after the order to attack, so that the next tap on "All" selects the new fighters,
// too.
engine::Task<> GlobalControl::LetGo() {
    co_await engine::Seconds(1);
    if (currentState == ControlState::Attack)
        player->Selection.ResetAllSelectedUnit();
}

void GlobalControl::Order(ControlState state, bool isBegin) const {
    if (state == ControlState::Hold)
        SetUnitsHold(isBegin);
    else if (state != ControlState::None)
        Publish(MessageOf(state, isBegin));
}

GlobalControlMsg GlobalControl::MessageOf(ControlState state, bool isBegin) const {
    return {state == ControlState::Attack ? GlobalControlType::AttackCastleEnemy : GlobalControlType::ProtectCastle,
            player->PlayerId(), isBegin};
}

void GlobalControl::RememberOrder(ControlState state) const {
    if (state == ControlState::Attack || state == ControlState::Protect)
        player->Orders.RememberJointOrder(
            [message = MessageOf(state, true)](FightUnit& unit) { unit.MessagesReceiver(message); });
    else
        player->Orders.RememberJointOrder({});
}

void GlobalControl::SetUnitsHold(bool isHold) const {
    for (MapObject* unit : std::vector(player->Selection.SelectedUnits()))
        if (auto* fighter = dynamic_cast<FightUnit*>(unit))
            isHold ? fighter->SetHoldState() : fighter->UnsetHoldState();
}

bool GlobalControl::IsAnyUnitHold() const {
    return std::ranges::any_of(player->Selection.SelectedUnits(), [](const MapObject* unit) {
        const auto* fighter = dynamic_cast<const FightUnit*>(unit);
        return fighter && fighter->IsHold();
    });
}

void GlobalControl::OnSelectedCountChanged(int) {
    Owner()->SetActive(player->Selection.CountSelectedFightUnit() > 0);
    if (Owner()->IsActive())
        FollowHold();
}

void GlobalControl::FollowHold() {
    const bool isHold = IsAnyUnitHold();
    if (isHold == (currentState == ControlState::Hold))
        return;
    if (isHold) {
        currentState = ControlState::Hold;
        ShowState();
    } else {
        ChangeState(ControlState::None);
    }
}

void GlobalControl::ShowState() const {
    if (attackBtn)
        attackBtn->Light(currentState == ControlState::Attack);
    protectBtn->Light(currentState == ControlState::Protect);
    holdBtn->Light(currentState == ControlState::Hold);
}

}  // namespace game
