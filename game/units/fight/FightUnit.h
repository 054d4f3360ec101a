#pragma once

#include <memory>
#include <string_view>

#include "game/units/IAttacker.h"
#include "game/units/moves/ISpacePositionUnit.h"
#include "game/units/moves/MovableUnitByNavMesh.h"

namespace game {
class FsmAgent;
class GlobalControlMsg;
class JointOrder;
class Squad;

enum class ClassUnit { Melee, Archer, Wizard };

// A unit that walks up to one enemy at a time and strikes it at regular intervals. An order or the unit's state machine
// chooses the enemy. The unit also strikes back when it is attacked.
class FightUnit : public MovableUnitByNavMesh, public IAttacker, public ISpacePositionUnit {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    ClassUnit classUnit = ClassUnit::Melee;
    bool IsAttackGroundTarget = true, IsAttackFlyTarget = false;
    std::shared_ptr<game::Squad> Squad;  // never null once the unit has joined the battle
    // False: it can't hit that object, for example because the object flies or is invisible.
    bool CheckAttackOtherFightUnit(const MapObject& target) const;

    void AttackTo(MapObject& target, bool isSaveAttackTarget);  // true: it returns to this target after other fights
    void RemoveFromAttackTargetList();                          // stops attacking its target
    MapObject* AttackTarget() const { return attackTarget.Get(); }
    // The target to which it returns after other fights.
    MapObject* SaveAttackTarget() const { return goesBackTo.target.Object().Get(); }
    void ForgetSaveAttackTarget();
    // Stops attacking, and doesn't strike back for a while. True: it also forgets where to go on after a fight.
    void ClearTargets(bool isClearTargets);
    void AttackTargetMapObject(MapObject& castle);  // its whole squad attacks `castle`, which can be any object
    void StopAttackCastle();
    bool IsAttack() const { return Order().purpose == MoveOrder::Purpose::Attack; }
    bool IsInReach(const MapObject& target) const { return DistanceTo(target) < attackDistance; }
    float RadiusAgr() const { return radiusAgr; }     // how far it looks for enemies
    float AttackSpeed() const { return AttackTime; }  // the seconds between two hits, so a lower value is faster

    float AttackDistance() const override { return attackDistance; }
    void DecrementHpOnTarget(const Hit& hit) override;
    void CheckAddGold(MapObject& target) override;
    void AttackWithPlaySpine(bool isUseEffect);  // strikes its target once; false: the blow starts no abilities

    bool MoveByPlayer(MoveOrder order) override;
    game::Stance Stance() const { return stance; }
    bool IsIgnoreAttackCastle = false;
    engine::Vec2 SavePositionToMove() const;  // the place to which it continues after a fight; (0, 0): none
    void MoveToSavePosition();
    bool IsMoveOut() const;  // it is on its way to where its player sent it
    bool IsMoveToDefenceBuild() const;
    // True: the player at this device has sent it somewhere, and it starts no fights on the way. Always false for all
    // other sides' units.
    bool IsLockAutoAttack() const;
    void SetLockAutoAttack(bool isLock);
    bool IsHold() const { return stance == game::Stance::Holds; }
    void SetHoldState();
    void UnsetHoldState();
    // Null until it follows a joint order.
    const std::shared_ptr<JointOrder>& LastOrder() const { return lastOrder; }
    void Follow(std::shared_ptr<JointOrder> order);
    void SetState(std::string_view stateId);

    void OnLongPress() override;
    void MoveToTarget(MoveOrder order) override;
    void MessagesReceiver(const IGameMessage& message) override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void DecrementHp(float damage, bool isShowAnimate) override;
    void DestroyMapObject() override;

protected:
    void OnInitComplete() override;

    virtual bool IsCanDetourTarget() const { return true; }
    void EndMoveNavMesh() override;

private:
    float DistanceTo(const MapObject& target) const;
    engine::Task<> DetectingBuildingsEnemy();
    void CountForQuests() const;
    void TakeToTheAir();
    void InitFsm();
    void SetAttackTarget(MapObject& target);
    void GoAndAttack(MoveOrder order);                // the order's target must be an object
    MoveTarget OtherSideOf(MapObject& target) const;  // a random place beside the target, so that attackers surround it
    void MoveCloser(MoveOrder order);
    void CompleteMoveToAttackTarget();

    void AttackCycle();
    bool MayComeCloser();
    void CheckReturnAttack();
    void Strike();
    void AttackProcess(bool isUseEffect);
    bool FindsWayTo(const MoveTarget& target) const;
    bool IsMeantBy(const GlobalControlMsg& message) const;
    void ProcessGlobalControl(const GlobalControlMsg& message);

    game::Stance stance = game::Stance::Attacks;
    std::shared_ptr<JointOrder> lastOrder;
    MoveOrder goesBackTo;  // the order that it continues after a fight; no target: it stays where it fought
    engine::Ref<MapObject> attackTarget;
    engine::Ref<PlayerController> attackedPlayer;  // the owner of attackTarget, also after that was destroyed
    engine::Ref<FsmAgent> fsmAgent;
    engine::Ref<engine::Object> fallPoint;

    float attackDistance = 1;
    float radiusAgr = 0;
    double nextAttack = -1;            // game time of its next hit; negative: none is due
    double timeDetour = -1;            // game time at which it last made a detour; negative: never
    double lastTimeReturnAttack = 0;   // game time at which it last looked for an attacker, or stopped a fight
    double timeComeCloser = -1;        // game time at which it last tried to come closer to its target
    engine::Vec2 cameFrom;             // where it was then
    int lastSpawnIdAttackTarget = -1;  // its latest target: only a different one gets a quick first hit
    bool isFirstAttackTarget = false;
    bool isFall = false;
};

}  // namespace game
