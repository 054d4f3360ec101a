/*
 * Runs a fighter's combat. OnUpdate drives AttackCycle, which times blows, strikes, comes closer
 * or looks for an attacker to strike back at; orders from the player, the squad and global
 * messages lead to walks through MoveToTarget. Three fields steer this: attackTarget is the
 * present fight, goesBackTo is the order to resume after it, and stance says how freely the
 * fighter may start fights. The target and its owner list their attackers, so attackTarget must be
 * set through SetAttackTarget and cleared through RemoveFromAttackTargetList to keep both sides in
 * step.
 */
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
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/SpineAnimNames.h"
#include "game/common/Vector2Extension.h"
#include "game/data/Config.h"
#include "game/map/Castle.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/targets/Enemies.h"
#include "game/quests/QuestsManager.h"
#include "game/units/Effect.h"
#include "game/units/SpineAnimation.h"
#include "game/units/Surroundings.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/JointOrder.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Clock;
using engine::Vec2;
using engine::Vec3;

namespace {

constexpr float insideReach = 0.5f;   // map units; a unit comes this much closer than it must: its target may step back
constexpr float firstHit = 0.25f;     // seconds from reaching a new target to the first blow
constexpr float betweenDetours = 15;  // seconds until a unit may walk around a target again
constexpr int turnsOfDetour = 10;     // places around the target that it tries for a detour
constexpr float shortestDetour = 2.5f;     // in map units; the unit looks for a detour that leads at least this far
constexpr float besideDetour = 0.5f;       // in map units; a unit this near to the detour's end has arrived
constexpr float betweenReturnAttacks = 5;  // seconds between two searches for an attacker to strike back at
constexpr float betweenTries = 1;          // seconds between two attempts to come closer from the same spot
constexpr float sameSpot = 0.1f;           // in map units; a unit that has moved less is on the same spot
constexpr float seesFurther = 2;           // how much farther a unit sees than it looks for enemies, in map units
constexpr float detectsFurther = 3;  // how much farther it looks for buildings than for other enemies, in map units
constexpr float betweenDetections = 0.5f;  // seconds between two searches for buildings
constexpr float nearOrder = 1;             // in map units; a defender this near to its place at the castle has arrived
constexpr float fallsFor = 0.13f;          // seconds until a dead flier is on the ground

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
    // Zero or less leaves AttackTime as it was; with zero, each blow would be due as soon as it is
    // planned.
    if (const float seconds = valueOf(UpgradableParam::FireTime); seconds > 0)
        AttackTime = seconds;
}

void FightUnit::OnInitComplete() {
    MovableUnitByNavMesh::OnInitComplete();
    // A fighter that nobody has put into a squad forms one of its own, because later methods use
    // Squad without testing it.
    if (!Squad) {
        Squad = std::make_shared<game::Squad>();
        Squad->Units.emplace_back(this);
    }
    if (IsFly)
        TakeToTheAir();
    SubscribeToMessages(MessageID::GlobalControl);
    SubscribeToMessages(MessageID::FightUnitMoveToSavePos);
    InitFsm();
    Effects.UseCooldownEffect();
    if (AttachedPlayerController)
        AttachedPlayerController->Selection.TintUnit(*this);
    if (!IsLocal())
        Start(DetectingBuildingsEnemy());
}

engine::Task<> FightUnit::DetectingBuildingsEnemy() {
    // Whatever can be attacked but isn't an ISpacePositionUnit counts as a building here.
    const auto isBuilding = [](const MapObject& object) {
        return object.CanBeAttacked() && !dynamic_cast<const ISpacePositionUnit*>(&object);
    };
    // The owner is looked up again after each wait. The task ends once that isn't an AI player,
    // which for a human owner is before the first search.
    while (auto* owner = dynamic_cast<PlayerControllerAI*>(AttachedPlayerController.Get())) {
        if (MapObject* building =
                Surroundings(*this).FindObjectInRadius(radiusAgr + detectsFurther, Whose::Enemies, isBuilding))
            owner->AddVisibleEnemyBuilding(*building);
        co_await engine::Seconds(betweenDetections);
    }
}

void FightUnit::TakeToTheAir() {
    if (!navMeshAgent || !Map)
        return;
    const engine::Navigation& navigation = engine::Navigation::Get();
    const int area = navigation.Area(Map->Content().nameFlyZone);
    // The agent may enter just the fly zone: area 3 gives the mask 1 << 3 = 8, and a negative
    // index gives 0, no area at all. The remainder is taken before the shift and keeps it below
    // 32.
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
    // Neutral units get separate states for idling, attacking and returning to their spot. All
    // others, also those without an owner, get a single state. The states are added before
    // SetState picks one of them.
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

void FightUnit::CountForQuests() const {
    const Member* player = BattleManager::ThisPlayer();
    const Member* owner = AttachedPlayerController ? AttachedPlayerController->Member.get() : nullptr;
    const auto& attackers = Attackers.AttackedUnits().All();
    // The kill is credited to the owner of the first listed attacker that still exists. It counts
    // if that owner is on this player's team, so an ally's kill counts, too.
    const auto first = std::ranges::find_if(attackers, &engine::Ref<MapObject>::operator bool);
    const PlayerController* killer = first == attackers.end() ? nullptr : (*first)->AttachedPlayerController.Get();
    if (!player || !owner || !killer || !killer->Member || killer->Member->Team != player->Team)
        return;
    // Neutral is tested before the team, so a neutral unit counts as such whatever its team. A
    // unit of the player's own team counts for neither quest.
    if (owner->PlayerType == PlayerType::Neutral)
        QuestsManager::Get().AddProgress(QuestType::killNetrals);
    else if (owner->Team != player->Team)
        QuestsManager::Get().AddProgress(QuestType::killEnemy);
}

void FightUnit::DestroyMapObject() {
    // Only a unit without health left counts as a kill, not one that is removed for another
    // reason.
    if (Health.Hp <= 0)
        CountForQuests();
    // The exchange comes last, so isFall is set only when a fall really begins, and a second call
    // doesn't begin another.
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
    // References to units that are already gone are dropped along with this one, so an empty list
    // means that nobody is left and the player can forget the squad.
    std::erase_if(Squad->Units, [this](const engine::Ref<FightUnit>& unit) { return !unit || unit == this; });
    if (Squad->Units.empty() && AttachedPlayerController)
        AttachedPlayerController->RemoveSquad(*Squad);
}

bool FightUnit::CheckAttackOtherFightUnit(const MapObject& target) const {
    if (!target.CanBeAttacked())
        return false;
    const ISpacePositionUnit* unit =
        dynamic_cast<const FightUnit*>(&target);  // nearly all units are fighters, and this cast is faster
    if (!unit)
        unit = dynamic_cast<const ISpacePositionUnit*>(&target);
    // An attackable object that isn't such a unit, a building for instance, can be hit by every
    // fighter.
    if (!unit)
        return true;
    // For a flier, IsAttackGroundTarget doesn't matter: it can be hit by those that attack fliers,
    // or by anyone if it has IsHitByMelee.
    return unit->IsFly ? IsAttackFlyTarget || unit->IsHitByMelee : IsAttackGroundTarget;
}

float FightUnit::DistanceTo(const MapObject& target) const {
    const Vec3 from = Position();
    // The target chooses the point to measure to, and that may depend on where the fighter stands.
    return engine::Distance(from, target.GetTargetPosition(from));
}

void FightUnit::SetAttackTarget(MapObject& target) {
    if (attackTarget == &target)
        return;
    // The old target is let go before the new one is asked, so a target that takes no further
    // attacker leaves the fighter with none.
    RemoveFromAttackTargetList();
    if (!target.CanTakeAttacker())
        return;
    // The spawn id outlasts attackTarget, so a fighter that drops a target and turns to it again
    // gets no second quick hit.
    if (std::exchange(lastSpawnIdAttackTarget, target.spawnId) != target.spawnId)
        isFirstAttackTarget = true;
    attackTarget = &target;
    attackedPlayer = target.AttachedPlayerController;
    if (attackedPlayer)
        attackedPlayer->AddAttackedTarget(*this);
    target.Attackers.AddAttackUnit(*this);
}

void FightUnit::RemoveFromAttackTargetList() {
    if (attackTarget)
        attackTarget->Attackers.RemoveAttackUnit(this);
    if (attackedPlayer)
        attackedPlayer->RemoveAttackedTarget(this);
    attackTarget = {};
    attackedPlayer = {};
}

void FightUnit::ClearTargets(bool isClearTargets) {
    RemoveFromAttackTargetList();
    if (isClearTargets)
        goesBackTo = {};
    lastTimeReturnAttack = Clock::Get().Time();
}

void FightUnit::ForgetSaveAttackTarget() {
    // A saved place isn't an object, so it survives this call.
    if (SaveAttackTarget())
        goesBackTo = {};
}

void FightUnit::AttackTo(MapObject& target, bool isSaveAttackTarget) {
    // Without a stance, the order keeps the present one and leaves goesBackTo alone, so the
    // fighter later resumes what it did before.
    GoAndAttack({.target = &target, .stance = isSaveAttackTarget ? std::optional(Stance::Attacks) : std::nullopt});
}

void FightUnit::GoAndAttack(MoveOrder order) {
    MapObject& target = *order.target.Object();
    if (!CheckAttackOtherFightUnit(target))
        return;
    SetAttackTarget(target);
    AttackIsCommited = false;
    if (spineAnimation)
        spineAnimation->RotateSpineToDirection(target.Position());
    // Saved before the detour changes the order's target, so that the fighter later returns to the
    // object itself and not to a place beside it.
    if (order.stance == Stance::Attacks)
        goesBackTo = order;
    // A fighter that holds its place keeps the new target but doesn't walk, so it strikes only if
    // the target is in reach.
    if (IsHold())
        return;
    const double now = Clock::Get().Time();
    // After a detour at time 100, the next one is possible from 115 on. Until then, the fighter
    // takes the direct way.
    const bool mayDetour = timeDetour < 0 || now - timeDetour >= betweenDetours;
    if (mayDetour && IsCanDetourTarget() && !dynamic_cast<Castle*>(&target)) {
        timeDetour = now;
        order.target = OtherSideOf(target);
        order.minDistance = besideDetour;
    }
    MoveCloser(std::move(order));
}

MoveTarget FightUnit::OtherSideOf(MapObject& target) const {
    // The range leaves out turns close to 0 and 360, which would test almost the same place ten
    // times.
    const auto angle = static_cast<float>(engine::Random::Get().Range(5, 355));
    Vec2 beside{0, attackDistance};
    // Each try turns the last place by the same angle, so 90 tests 90, 180 and 270. The first
    // place more than 2.5 units from the fighter wins; if none is, the last one tried is used.
    for (int turns = 0; turns < turnsOfDetour; ++turns) {
        beside = engine::Turned(beside, angle);
        if (engine::Distance(target.Position() + Vec3(beside), Position()) > shortestDetour)
            break;
    }
    return {&target, beside};
}

void FightUnit::MoveCloser(MoveOrder order) {
    // The walk ends half a unit inside the reach: an attackDistance of 2 gives 1.5, and one of 0.3
    // gives 0 and not a negative value. A distance that is already set, such as that of a detour,
    // is kept.
    if (order.minDistance <= 0)
        order.minDistance = std::max(attackDistance - insideReach, 0.0f);
    order.AlwaysUpdatePosition = true;
    order.purpose = MoveOrder::Purpose::Attack;
    order.afterEndMove = [this] { CompleteMoveToAttackTarget(); };
    MoveToTarget(std::move(order));
}

// Called when the unit's walk to its target has ended. A target that has nothing else to do then stands still, so that
// it can fight back.
void FightUnit::CompleteMoveToAttackTarget() {
    if (!attackTarget)
        return;
    // A target that is fighting or that its player has sent somewhere walks on; stopping it would
    // break off its order.
    if (auto* unit = dynamic_cast<FightUnit*>(attackTarget.Get());
        unit && unit->IsMoving() && !unit->AttackTarget() && !unit->IsMoveOut())
        unit->StopMove(true);
    if (spineAnimation)
        spineAnimation->RotateSpineToDirection(attackTarget->Position());
}

void FightUnit::OnUpdate() {
    MovableUnitByNavMesh::OnUpdate();
    if (!Initialized() || IsPaused())
        return;
    // Obeying ends here once the fighter is idle, whatever ended its walk, so that it may start
    // fights again.
    if (stance == Stance::Obeys && IsIdle())
        stance = Stance::Free;
    // A pause doesn't shift nextAttack, so a blow whose time passes meanwhile is due as soon as
    // the pause ends.
    if (!PauseAttack)
        AttackCycle();
}

void FightUnit::AttackCycle() {
    if (nextAttack >= 0) {
        // An ability may have begun another blow, which must land before the next one begins.
        const bool strikesOnceMore = spineAnimation && spineAnimation->IsStriking();
        if (!strikesOnceMore && Clock::IsOver(nextAttack, Clock::Get().Time())) {
            // Cleared whether or not the blow succeeds, so that a later frame can plan the next
            // one.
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
        // For an AttackSpeed() of 1.2, a new target reached at time 10 is hit at 10.25, and the
        // blow after that comes at about 11.45.
        nextAttack = Clock::Get().Time() + static_cast<double>(isFirstAttackTarget ? firstHit : AttackSpeed());
        return;
    }
    // Moving now would cut off a blow that has begun.
    const bool isStriking = spineAnimation && spineAnimation->CurPlayNameAnimation() == SpineAnimNames::Attack;
    // MayComeCloser must stand last, because it records an attempt whenever it returns true.
    if (IsIdle() && !IsHold() && !isStriking && MayComeCloser())
        MoveCloser({.target = attackTarget.Get()});
}

// Limits how often a unit looks for a way to a target that it can't reach.
bool FightUnit::MayComeCloser() {
    const double now = Clock::Get().Time();
    // Both conditions are needed to refuse: a fighter that has moved 0.2 units since its last
    // attempt may try again at once, while one on the same spot waits a second.
    if (engine::Distance(Position(), cameFrom) < sameSpot && now - timeComeCloser < betweenTries)
        return false;
    cameFrom = Position();
    timeComeCloser = now;
    return true;
}

void FightUnit::CheckReturnAttack() {
    if (attackedPlayer)
        RemoveFromAttackTargetList();  // its target was destroyed
    const double now = Clock::Get().Time();
    if (IsLockAutoAttack() || now - lastTimeReturnAttack <= betweenReturnAttacks)
        return;
    // Set before the search, so that a search that finds nobody also starts the wait of 5 seconds.
    lastTimeReturnAttack = now;
    MapObject* nearest = nullptr;
    const auto reach = static_cast<float>(P::Get().config->Data.MinDistanceReturnAttack);
    // Squared distances are compared, so a reach of 6 starts with a bound of 36. Each suitable
    // attacker that is nearer lowers it.
    float bound = reach * reach;
    const MapObjectList& units = Attackers.AttackedUnits();
    // Towers are considered only if the list of units is empty, even if none of those units is
    // near enough.
    const MapObjectList& attackers = units.IsEmpty() ? Attackers.AttackedTowers() : units;
    for (const engine::Ref<MapObject>& attacker : attackers.All()) {
        // An attacker that is gone gets the bound itself as its distance. That fails the strict
        // comparison below, so it is skipped without being dereferenced.
        const float distance = attacker ? SquaredDistance(Position(), attacker->Position()) : bound;
        if (distance < bound && CheckAttackOtherFightUnit(*attacker)) {
            nearest = attacker.Get();
            bound = distance;
        }
    }
    if (!nearest)
        return;
    // One attacked fighter brings its squad along. GoAndAttack tests for each member whether it
    // can hit the attacker.
    for (const engine::Ref<FightUnit>& unit : Squad->Units)
        if (unit && !unit->IsLockAutoAttack())  // units that the player has sent somewhere keep walking
            unit->AttackTo(*nearest, false);    // false: afterwards, it continues with its order
}

void FightUnit::Strike() {
    // Tested again because the target may have left or vanished since the blow was planned. Such a
    // blow is dropped, not delayed.
    if (!attackTarget || DistanceTo(*attackTarget) > attackDistance)
        return;
    if (spineAnimation) {
        spineAnimation->RotateSpineToDirection(attackTarget->Position());
        AttackWithPlaySpine(true);
    } else {
        AttackProcess(true);
    }
}

void FightUnit::AttackWithPlaySpine(bool isUseEffect) {
    const Hit hit{.attacker = this, .target = attackTarget, .isUseEffect = isUseEffect};
    // If an ability takes over here, the plain blow and its animation are left out.
    if (!spineAnimation || hit.TryAbility(EffectCategory::AttackBeforeAnimation))
        return;
    Halt(false);  // a unit that kept moving would slide along while it strikes
    const auto strike = [this, isUseEffect] {
        PlayOwnSound(attackSound);
        AttackProcess(isUseEffect);
    };
    spineAnimation->PlaySpineAnimation(SpineAnimNames::Attack, strike, [this] { Halt(true); });
}

void FightUnit::AttackProcess(bool isUseEffect) {
    // Built anew from the present attackTarget, which may have changed between the start of the
    // animation and its callback.
    const Hit hit{.attacker = this, .target = attackTarget, .isUseEffect = isUseEffect};
    // attackTarget is tested twice because an ability may destroy or clear it. The distance is
    // measured afresh, since both sides can move during the animation.
    if (attackTarget && !hit.TryAbility(EffectCategory::StartAttack) && attackTarget &&
        DistanceTo(*attackTarget) <= attackDistance)
        DecrementHpOnTarget(hit);
}

void FightUnit::DecrementHpOnTarget(const Hit& hit) { hit.Land(); }

void FightUnit::CheckAddGold(MapObject& target) {
    // The first call that finds the target without health marks it, so several fighters that hit
    // it don't each earn the gold.
    if (target.Health.Hp > 0 || std::exchange(target.IsGoldAdding, true))
        return;
    if (AttachedPlayerController)
        AttachedPlayerController->AddGoldPerKill();
    const bool wasTarget = !attackTarget || attackTarget == &target;
    // The fighter goes on only if it still exists, isn't busy with a different target and has a
    // saved place.
    if (!Exists() || !wasTarget || !goesBackTo.target.IsPlace())
        return;
    MoveToSavePosition();
    Publish(EmptyMsg(MessageID::FightUnitMoveToSavePos));
}

void FightUnit::DecrementHp(float damage, bool isShowAnimate) {
    MovableUnitByNavMesh::DecrementHp(damage, isShowAnimate);
    // Runs after the health has dropped, so a fighter that this blow removed answers with no
    // ability. The hit names no attacker.
    if (Exists() && damage > 0)
        Effects.TryAbility(EffectCategory::AttackForMe, {.attacker = {}, .target = this, .damage = damage});
}

void FightUnit::OnLongPress() {
    if (AttachedPlayerController)
        AttachedPlayerController->Selection.SelectAlone(*this);
}

void FightUnit::MoveToTarget(MoveOrder order) {
    stance = order.stance.value_or(stance);
    if (IsHold())
        Publish(EmptyMsg(MessageID::DeselectHoldButton));
    MovableUnitByNavMesh::MoveToTarget(std::move(order));
}

bool FightUnit::MoveByPlayer(MoveOrder order) {
    // A refused order changes nothing. A fighter that holds its place accepts only orders that
    // name a stance.
    if ((IsHold() && !order.stance) || !FindsWayTo(order.target))
        return false;
    // Must come before LockAutoAttackForAll, which skips units that hold their place.
    stance = order.stance.value_or(stance);
    // Any stance but Attacks drops the present fight and the squad's saved targets. An order that
    // itself names Attacks is saved, to be resumed after fights; if Attacks is merely kept, the
    // earlier saved order stays.
    if (stance != Stance::Attacks) {
        if (order.isClearTargets)
            Squad->LockAutoAttackForAll(true);
        RemoveFromAttackTargetList();
        Squad->ClearAllSaveAttackTarget(order.isClearTargets);
    } else if (order.stance) {
        goesBackTo = order;
    }
    MoveToTarget(std::move(order));
    return true;
}

bool FightUnit::FindsWayTo(const MoveTarget& target) const {
    const Vec3 from = Position();
    // A path that stops short of the target counts as no way. Fliers skip the search.
    return IsFly || engine::Navigation::Get().Find(from, target.PositionFrom(from)).end == engine::Path::End::Complete;
}

// As soon as one fighter has ended the walk on which its player sent it, its whole squad may start fights again.
void FightUnit::EndMoveNavMesh() {
    if (Order().IsMovingByPlayer)
        Squad->LockAutoAttackForAll(false);
    MovableUnitByNavMesh::EndMoveNavMesh();
}

Vec2 FightUnit::SavePositionToMove() const {
    return goesBackTo.target.IsPlace() ? goesBackTo.target.Position() : Vec3();
}

void FightUnit::MoveToSavePosition() {
    if (!IsHold())
        PlayerController::SetTargetForMovable(*this, goesBackTo);
}

bool FightUnit::IsMoveOut() const {
    // False during the walk to an attack, even if a saved place waits to be resumed afterwards.
    return !IsIdle() && !IsAttack() && (stance == Stance::Obeys || goesBackTo.target.IsPlace());
}

bool FightUnit::IsMoveToDefenceBuild() const { return !IsIdle() && Order().purpose == MoveOrder::Purpose::Defend; }

bool FightUnit::IsLockAutoAttack() const { return stance == Stance::Obeys && IsLocal(); }

void FightUnit::SetLockAutoAttack(bool isLock) {
    if (isLock)
        stance = Stance::Obeys;
    else if (stance == Stance::Obeys)
        stance = Stance::Free;
}

void FightUnit::Follow(std::shared_ptr<JointOrder> order) {
    order->fighters.emplace_back(this);
    lastOrder = std::move(order);
}

void FightUnit::SetHoldState() {
    stance = Stance::Holds;
    // A fighter without an order has nothing to break off, so the squad's saved targets stay.
    if (!IsUnderOrder())
        return;
    Squad->ClearAllSaveAttackTarget(true);
    StopMove(true);
}

void FightUnit::UnsetHoldState() {
    if (IsHold())
        stance = Stance::Free;
}

void FightUnit::AttackTargetMapObject(MapObject& castle) {
    for (const engine::Ref<FightUnit>& unit : Squad->Units) {
        if (!unit)
            continue;
        unit->StopMove(true);
        // Must come before GoAndAttack, which would set the target but not walk while the fighter
        // holds its place.
        unit->UnsetHoldState();
        unit->GoAndAttack({.target = &castle, .IsNotUseReamingTime = true, .stance = Stance::Attacks});
    }
}

void FightUnit::StopAttackCastle() {
    RemoveFromAttackTargetList();
    ForgetSaveAttackTarget();
    StopMove(true);
}

void FightUnit::MessagesReceiver(const IGameMessage& message) {
    MovableUnitByNavMesh::MessagesReceiver(message);
    if (const auto* control = dynamic_cast<const GlobalControlMsg*>(&message)) {
        if (control->PlayerId == PlayerId && IsMeantBy(*control))
            ProcessGlobalControl(*control);
    } else if (message.GetMessageId() == MessageID::FightUnitMoveToSavePos) {
        // Fighters with another stance, or whose saved target is an object, ignore this message.
        if (stance == Stance::Attacks && goesBackTo.target.IsPlace())
            MoveToSavePosition();
    }
}

// A command is for the selected fighters, or for all if none is selected. But the end of an attack on the castle is
// always for all.
bool FightUnit::IsMeantBy(const GlobalControlMsg& message) const {
    // The selection can have changed since the attack began, so it can't tell who has to stop.
    if (message.Control == GlobalControlType::AttackCastleEnemy && !message.IsBeginAction)
        return true;
    return !AttachedPlayerController || AttachedPlayerController->Selection.CountSelectedFightUnit() == 0 ||
           AttachedPlayerController->Selection.IsSelected(*this);
}

// In an attack on the castle, the fighter's whole squad goes along, even if only the fighter is selected.
void FightUnit::ProcessGlobalControl(const GlobalControlMsg& message) {
    if (message.Control == GlobalControlType::ProtectCastle) {
        if (!message.IsBeginAction) {
            SetLockAutoAttack(false);
            StopMove(true);
            return;
        }
        // Without this, AttackCycle would go on striking at the old target during the walk back.
        ClearTargets(true);
        RemoveFromAttackedList();
        if (AttachedPlayerController)
            MoveToTarget({.target = AttachedPlayerController->RandomSpawnPoint(),
                          .minDistance = nearOrder,
                          .stance = Stance::Obeys});
    } else if (message.Control == GlobalControlType::AttackCastleEnemy && !IsIgnoreAttackCastle) {
        MapObject* castle = AttachedPlayerController ? Enemies::CastleFor(*AttachedPlayerController) : nullptr;
        if (!castle)
            return;
        const auto isCastle = [castle](const engine::Ref<MapObject>& target) {
            // Compares the entries in the configuration, so another object with the same
            // idInConfig matches, too.
            return target && target->idInConfig == castle->idInConfig;
        };
        // At the end of the attack, a fighter with no target or with the castle as its target
        // stops at once.
        if (message.IsBeginAction)
            AttackTargetMapObject(*castle);
        else if (!attackTarget || isCastle(attackTarget))
            StopAttackCastle();
        else if (isCastle(goesBackTo.target.Object()))
            ForgetSaveAttackTarget();  // it finishes its present fight, but doesn't go on to the castle
    }
}

}  // namespace game
