#include "game/units/fight/FightUnit.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/Navigation.h"
#include "engine/tweens/Animate.h"
#include "game/ai/FsmAgent.h"
#include "game/ai/StateNames.h"
#include "game/ai/fighters/FightUnitAutoAttackState.h"
#include "game/ai/fighters/NeutralCreepAttackState.h"
#include "game/ai/fighters/NeutralCreepIdleState.h"
#include "game/ai/fighters/NeutralCreepReturnToSpotState.h"
#include "game/ai/fighters/NeutralCreepRootState.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/SpineAnimNames.h"
#include "game/common/Vector2Extension.h"
#include "game/data/Config.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/map/Castle.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Clock;
using engine::Vec2;
using engine::Vec3;

namespace {

constexpr float insideReach = 0.5f;        // it comes so much closer than it must, or each step of its target ends it
constexpr float firstHit = 0.25f;          // seconds until a new target is hit
constexpr float betweenDetours = 15;       // seconds
constexpr int turnsOfDetour = 10;          // until a place is far enough from where it stands
constexpr float shortestDetour = 2.5f;     // map units
constexpr float besideDetour = 0.5f;       // it need not come nearer to that place
constexpr float betweenReturnAttacks = 5;  // seconds
constexpr float seesFurther = 2;           // than it looks for enemies
constexpr float nearOrder = 1;             // map units from where it was sent
constexpr float fallsFor = 0.13f;          // seconds

}  // namespace

void FightUnit::Describe(engine::Archive& archive) {
    MovableUnitByNavMesh::Describe(archive);
    archive("classUnit", classUnit)("fallPoint", fallPoint);
}

void FightUnit::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MovableUnitByNavMesh::SetAllParameters(upgradeWorker, isUpdateParameter);
    const auto valueOf = [&](UpgradableParam name) {
        return upgradeWorker.GetPropertyDataByName(idInConfig, name).GetValueFloat();
    };
    attackDistance = valueOf(UpgradableParam::RadiusAttack);
    radiusAgr = valueOf(UpgradableParam::RadiusAgr);
    SetFogCircleSize(radiusAgr + seesFurther);
    if (const float seconds = valueOf(UpgradableParam::FireTime); seconds > 0)
        timeAttack = seconds;
}

void FightUnit::OnInitComplete() {
    MovableUnitByNavMesh::OnInitComplete();
    if (!Squad) {
        Squad = std::make_shared<game::Squad>();
        Squad->Units.emplace_back(this);
    }
    if (IsFly)
        TakeToTheAir();
    SubscribeToMessages(MessageID::GlobalControl);
    SubscribeToMessages(MessageID::FightUnitMoveToSavePos);
    InitFsm();
    ForceAttackWhenMoveToTarget = true;
}

void FightUnit::TakeToTheAir() {
    if (!navMeshAgent || !Map)
        return;
    const engine::Navigation& navigation = engine::Navigation::Get();
    const int area = navigation.Area(Map->Content().nameFlyZone);
    navMeshAgent->walker = {.kind = navigation.Kind(Map->Content().nameFlyAgent),
                            .areas = area >= 0 ? 1u << area % 32 : 0};
}

void FightUnit::InitFsm() {
    fsmAgent = Owner()->Get<FsmAgent>();
    if (!fsmAgent)
        return;
    const auto add = [this](std::string_view name, std::unique_ptr<FsmState> state) {
        fsmAgent->InitState(std::string(name), std::move(state));
    };
    const Member* owner = AttachedPlayerController ? AttachedPlayerController->Member.get() : nullptr;
    if (owner && owner->PlayerType == PlayerType::Neutral) {
        fsmAgent->RootStateAi = std::make_unique<NeutralCreepRootState>();
        add(StateNames::Idle, std::make_unique<NeutralCreepIdleState>());
        add(StateNames::AutoAttack, std::make_unique<NeutralCreepAttackState>());
        add(StateNames::Return, std::make_unique<NeutralCreepReturnToSpotState>());
        SetState(StateNames::Idle);
    } else {
        add(StateNames::CreepState, std::make_unique<FightUnitAutoAttackState>());
        SetState(StateNames::CreepState);
    }
}

void FightUnit::SetState(std::string_view stateId) {
    if (fsmAgent)
        fsmAgent->SetActiveState(stateId);
}

// Its end.

void FightUnit::DestroyMapObject() {
    if (IsFly && fallPoint && spineAnimation && !std::exchange(isFall, true)) {
        engine::Object* body = spineAnimation->Owner();
        engine::MoveLocal(body, {fallPoint->LocalPosition(), body->LocalPosition().z}, fallsFor)
            .With(engine::Ease::Linear);
    }
    MovableUnitByNavMesh::DestroyMapObject();
}

void FightUnit::OnDestroy() {
    MovableUnitByNavMesh::OnDestroy();
    RemoveFromAttackTargetList();
    if (!Squad)
        return;
    std::erase_if(Squad->Units, [this](const engine::Ref<FightUnit>& unit) { return !unit || unit == this; });
    if (Squad->Units.empty() && AttachedPlayerController)
        AttachedPlayerController->RemoveSquad(*Squad);
}

// Whom it attacks.

bool FightUnit::CheckAttackOtherFightUnit(const MapObject& target) const {
    if (!target.CanBeAttacked())
        return false;
    const auto* unit = dynamic_cast<const ISpacePositionUnit*>(&target);
    if (!unit)
        return true;
    return unit->IsFly ? IsAttackFlyTarget || unit->IsHitByMelee : IsAttackGroundTarget;
}

float FightUnit::DistanceTo(const MapObject& target) const {
    const Vec3 from = Position();
    return engine::Distance(from, target.GetTargetPosition(from));
}

void FightUnit::SetAttackTarget(MapObject& target) {
    if (attackTarget == &target)
        return;
    RemoveFromAttackTargetList();
    if (!target.CanTakeAttacker())
        return;
    if (std::exchange(lastSpawnIdAttackTarget, target.spawnId) != target.spawnId)
        isFirstAttackTarget = true;
    attackTarget = &target;
    attackedPlayer = target.AttachedPlayerController;
    if (attackedPlayer)
        attackedPlayer->AddAttackedTarget(*this);
    target.AddAttackUnit(*this);
}

void FightUnit::RemoveFromAttackTargetList() {
    if (attackTarget)
        attackTarget->RemoveAttackUnit(this);
    if (attackedPlayer)
        attackedPlayer->RemoveAttackedTarget(this);
    attackTarget = {};
    attackedPlayer = {};
}

void FightUnit::ClearTargets(bool isClearTargets) {
    RemoveFromAttackTargetList();
    if (isClearTargets)
        saveAttackTarget = {};
    lastTimeReturnAttack = Clock::Get().Time();
}

void FightUnit::AttackTo(MapObject& target, bool isSaveAttackTarget) {
    if (!CheckAttackOtherFightUnit(target))
        return;
    SetAttackTarget(target);
    if (spineAnimation)
        spineAnimation->RotateSpineToDirection(target.Position());
    if (isSaveAttackTarget)
        saveAttackTarget = &target;
    if (isHold)
        return;
    const double now = Clock::Get().Time();
    const bool mayDetour = timeDetour < 0 || now - timeDetour >= betweenDetours;
    if (mayDetour && IsCanDetourTarget() && !dynamic_cast<Castle*>(&target)) {
        timeDetour = now;
        DetourTarget(target);
    } else {
        MoveCloser(target);
    }
    AlwaysUpdatePosition = true;
}

void FightUnit::DetourTarget(MapObject& target) {
    const auto angle = static_cast<float>(engine::Random::Get().Range(5, 355));
    Vec2 beside{0, attackDistance};
    for (int turns = 0; turns < turnsOfDetour; ++turns) {
        beside = engine::Turned(beside, angle);
        if (engine::Distance(target.Position() + Vec3(beside), Position()) > shortestDetour)
            break;
    }
    MoveToTarget({.target = {&target, beside}, .minDistance = besideDetour, .afterEndMove = [this] {
                      CompleteMoveToAttackTarget();
                  }});
}

void FightUnit::MoveCloser(MapObject& target) {
    MoveToTarget({.target = &target,
                  .minDistance = std::max(attackDistance - insideReach, 0.0f),
                  .afterEndMove = [this] { CompleteMoveToAttackTarget(); }});
}

// Whom it has reached turns to fight, unless he is on his way to a fight, or sent somewhere by his player.
void FightUnit::CompleteMoveToAttackTarget() {
    if (!attackTarget)
        return;
    if (auto* unit = dynamic_cast<FightUnit*>(attackTarget.Get()); unit && !unit->IsMoveOut) {
        if (unit->IsMoving() && !unit->AttackTarget())
            unit->StopMove(true);
        unit->SetLockAutoAttack(false);
    }
    if (spineAnimation)
        spineAnimation->RotateSpineToDirection(attackTarget->Position());
}

// Its fights.

void FightUnit::OnUpdate() {
    MovableUnitByNavMesh::OnUpdate();
    if (Initialized() && !IsPaused() && !PauseAttack)
        UpdateAttack();
}

void FightUnit::UpdateAttack() {
    if (nextAttack >= 0) {
        if (Clock::IsOver(nextAttack, Clock::Get().Time())) {
            nextAttack = -1;
            isFirstAttackTarget = false;
            Strike();
        }
        return;
    }
    if (attackTarget && !attackTarget->CanBeAttacked())
        RemoveFromAttackTargetList();
    if (!attackTarget) {
        CheckReturnAttack();
        return;
    }
    if (IsInReach(*attackTarget)) {
        nextAttack = Clock::Get().Time() + static_cast<double>(isFirstAttackTarget ? firstHit : timeAttack);
        return;
    }
    // A blow that has begun is not cut short.
    const bool isStriking = spineAnimation && spineAnimation->CurPlayNameAnimation() == SpineAnimNames::Attack;
    if (IsIdle() && !isHold && !isStriking) {
        MoveCloser(*attackTarget);
        AlwaysUpdatePosition = true;
    }
}

void FightUnit::CheckReturnAttack() {
    if (attackedPlayer)
        RemoveFromAttackTargetList();  // its target has ended
    const double now = Clock::Get().Time();
    if (now - lastTimeReturnAttack <= betweenReturnAttacks)
        return;
    lastTimeReturnAttack = now;
    MapObject* nearest = nullptr;
    const auto reach = static_cast<float>(P::Get().config->Data.MinDistanceReturnAttack);
    float bound = reach * reach;
    const MapObjectList& attackers = AttackedUnits().IsEmpty() ? AttackedTowers() : AttackedUnits();
    for (const engine::Ref<MapObject>& attacker : attackers.All()) {
        const float distance = attacker ? SquaredDistance(Position(), attacker->Position()) : bound;
        if (distance < bound && CheckAttackOtherFightUnit(*attacker)) {
            nearest = attacker.Get();
            bound = distance;
        }
    }
    if (nearest)
        Squad->AttackAllUnitsTo(*nearest, false);
}

void FightUnit::Strike() {
    if (!attackTarget || DistanceTo(*attackTarget) > attackDistance)
        return;  // he has run away, or it is another one now
    if (spineAnimation) {
        spineAnimation->RotateSpineToDirection(attackTarget->Position());
        AttackWithPlaySpine();
    } else {
        AttackProcess();
    }
    if (!ForceAttackWhenMoveToTarget && saveAttackTarget && saveAttackTarget == attackTarget)
        saveAttackTarget = {};
}

void FightUnit::AttackWithPlaySpine() {
    const auto hit = [this] {
        PlayOwnSound(attackSound);
        SetLockAutoAttack(false);
        AttackProcess();
    };
    StopMove(false);  // or it would slide along while it strikes
    spineAnimation->PlaySpineAnimation(SpineAnimNames::Attack, hit, [this] { StopMove(true); });
}

void FightUnit::AttackProcess() {
    MapObject* target = attackTarget.Get();
    if (!target)
        return;
    if (DistanceTo(*target) <= attackDistance)
        DecrementHpOnTarget(*target);
    if (target->Health.Hp <= 0)
        AfterKill();
}

void FightUnit::DecrementHpOnTarget(MapObject& target) { DealDamage(target); }

void FightUnit::DealDamage(MapObject& target) {
    if (target.AttachedPlayerController)
        target.AttachedPlayerController->SetLastTimeAttacked(target);
    target.DecrementHp(Attack, true);
    if (target.Health.Hp <= 0 && !std::exchange(target.IsGoldAdding, true) && AttachedPlayerController)
        AttachedPlayerController->AddGoldPerKill();
}

void FightUnit::AfterKill() {
    if (SavePositionToMove != Vec2()) {
        MoveToSavePosition();
        Publish(EmptyMsg(MessageID::FightUnitMoveToSavePos));
    }
    SetLockAutoAttack(false);
}

// Its orders.

void FightUnit::MoveToTarget(MoveOrder order) {
    if (isHold)
        Publish(EmptyMsg(MessageID::DeselectHoldButton));
    MovableUnitByNavMesh::MoveToTarget(std::move(order));
}

void FightUnit::EndMoveNavMesh() {
    IsMoveOut = false;
    SetLockAutoAttack(false);
    MovableUnitByNavMesh::EndMoveNavMesh();
}

void FightUnit::MoveToSavePosition() {
    if (AttachedPlayerController)
        AttachedPlayerController->SetTargetForMovable(*this,
                                                      {.target = Vec3(SavePositionToMove), .minDistance = nearOrder});
}

bool FightUnit::IsLockAutoAttack() const { return isLockAutoAttack; }

void FightUnit::SetLockAutoAttack(bool isLock) {
    if (isLock != isLockAutoAttack && IsLocal())
        isLockAutoAttack = isLock;
}

void FightUnit::SetHoldState() {
    isHold = true;
    if (!IsMoving())
        return;
    Squad->ClearAllSaveAttackTarget(true);
    StopMove(true);
}

void FightUnit::AttackTargetMapObject(MapObject& castle) {
    StopMove(true);
    ForceAttackWhenMoveToTarget = true;
    ForgetSaveAttackTarget();
    AttackTo(castle, true);
    IsNotUseReamingTime = true;
}

void FightUnit::StopAttackCastle() {
    IsNotUseReamingTime = false;
    RemoveFromAttackTargetList();
    ForgetSaveAttackTarget();
    StopMove(true);
}

void FightUnit::MessagesReceiver(const IGameMessage& message) {
    MovableUnitByNavMesh::MessagesReceiver(message);
    if (const auto* control = dynamic_cast<const GlobalControlMsg*>(&message)) {
        if (control->PlayerId == PlayerId)
            ProcessGlobalControl(*control);
    } else if (message.GetMessageId() == MessageID::FightUnitMoveToSavePos) {
        if (ForceAttackWhenMoveToTarget && SavePositionToMove != Vec2())
            MoveToSavePosition();
    }
}

// Each of a player's fighters hears it, and acts for itself alone.
void FightUnit::ProcessGlobalControl(const GlobalControlMsg& message) {
    if (message.Control == GlobalControlType::ProtectCastle) {
        if (!message.IsBeginAction) {
            SetLockAutoAttack(false);
            StopMove(true);
            return;
        }
        ClearTargets(true);
        RemoveFromAttackedList();
        SetLockAutoAttack(true);
        if (AttachedPlayerController)
            MoveToTarget({.target = AttachedPlayerController->RandomSpawnPoint(), .minDistance = nearOrder});
        IsMoveOut = true;
    } else if (message.Control == GlobalControlType::AttackCastleEnemy && !IsIgnoreAttackCastle) {
        MapObject* castle = FindEnemyCastle();
        if (castle && message.IsBeginAction)
            AttackTargetMapObject(*castle);
        else if (castle && (!attackTarget || attackTarget->idInConfig == castle->idInConfig))
            StopAttackCastle();
    }
}

MapObject* FightUnit::FindEnemyCastle() const {
    const Member* owner = AttachedPlayerController ? AttachedPlayerController->Member.get() : nullptr;
    for (const auto& player : BattleManager::Players()) {
        if (!owner || !player->PlayerController || !player->IsEnemyOf(*owner))
            continue;
        if (MapObject* castle = player->PlayerController->FirstCastle(); castle && castle->CanBeAttacked())
            return castle;
    }
    return nullptr;
}

}  // namespace game
