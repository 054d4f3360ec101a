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

// A unit that walks up to one enemy at a time and strikes it at its own pace. Its state machine chooses the enemy,
// unless an order does; attackers are answered.
class FightUnit : public MovableUnitByNavMesh, public IAttacker, public ISpacePositionUnit {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    ClassUnit classUnit = ClassUnit::Melee;
    bool IsAttackGroundTarget = true, IsAttackFlyTarget = false;    // by its record
    std::shared_ptr<game::Squad> Squad;                             // never none once it takes part
    bool CheckAttackOtherFightUnit(const MapObject& target) const;  // can it hit that one at all?

    // The unit's target.
    void AttackTo(MapObject& target, bool isSaveAttackTarget);  // saved: it comes back to that one after other fights
    void RemoveFromAttackTargetList();                          // leaves its target
    MapObject* AttackTarget() const { return attackTarget.Get(); }
    MapObject* SaveAttackTarget() const { return goesBackTo.target.Object().Get(); }
    void ForgetSaveAttackTarget();
    void ClearTargets(bool isClearTargets);         // and answers no attack for a while. true: the saved one, too
    void AttackTargetMapObject(MapObject& castle);  // with its whole squad
    void StopAttackCastle();
    bool IsAttack() const { return Order().purpose == MoveOrder::Purpose::Attack; }
    bool IsInReach(const MapObject& target) const { return DistanceTo(target) < attackDistance; }
    float RadiusAgr() const { return radiusAgr; }     // how far it looks for enemies
    float AttackSpeed() const { return AttackTime; }  // seconds between two hits

    float AttackDistance() const override { return attackDistance; }
    void DecrementHpOnTarget(const Hit& hit) override;
    void CheckAddGold(MapObject& target) override;
    void AttackWithPlaySpine(bool isUseEffect);  // one blow at its target; false: that starts no abilities

    // The unit's orders.
    bool MoveByPlayer(MoveOrder order) override;
    game::Stance Stance() const { return stance; }
    bool IsIgnoreAttackCastle = false;        // of the order to all
    engine::Vec2 SavePositionToMove() const;  // where it goes on to after a fight; zero: nowhere
    void MoveToSavePosition();
    bool IsMoveOut() const;             // on a way that its player has ordered
    bool IsMoveToDefenceBuild() const;  // on its way to a building that is attacked
    bool IsLockAutoAttack() const;      // it picks no fights of its own; only for the player at this device
    void SetLockAutoAttack(bool isLock);
    bool IsHold() const { return stance == game::Stance::Holds; }
    void SetHoldState();
    void UnsetHoldState();
    const std::shared_ptr<JointOrder>& LastOrder() const { return lastOrder; }  // that it shares with others; none
    void Follow(std::shared_ptr<JointOrder> order);
    void SetState(std::string_view stateId);  // of its state machine, if it has one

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
    engine::Task<> DetectingBuildingsEnemy();  // for a computer player
    void CountForQuests() const;
    void TakeToTheAir();
    void InitFsm();
    void SetAttackTarget(MapObject& target);
    void GoAndAttack(MoveOrder order);                // whoever is its target
    MoveTarget OtherSideOf(MapObject& target) const;  // than that from which the others come
    void MoveCloser(MoveOrder order);
    void CompleteMoveToAttackTarget();

    void AttackCycle();  // what it does each frame: answer, come closer, or strike
    bool MayComeCloser();
    void CheckReturnAttack();
    void Strike();
    void AttackProcess(bool isUseEffect);
    bool FindsWayTo(const MoveTarget& target) const;
    bool IsMeantBy(const GlobalControlMsg& message) const;
    void ProcessGlobalControl(const GlobalControlMsg& message);
    MapObject* FindEnemyCastle() const;  // the first; none

    game::Stance stance = game::Stance::Attacks;
    std::shared_ptr<JointOrder> lastOrder;
    MoveOrder goesBackTo;  // after a fight; nowhere: it stays where it fought
    engine::Ref<MapObject> attackTarget;
    engine::Ref<PlayerController> attackedPlayer;  // the target's owner, who knows of the attack
    engine::Ref<FsmAgent> fsmAgent;
    engine::Ref<engine::Object> fallPoint;  // where the body of a flier drops

    float attackDistance = 1;
    float radiusAgr = 0;
    double nextAttack = -1;           // game time of its next hit; below 0: none is due
    double timeDetour = -1;           // when it last came from another side; below 0: never
    double lastTimeReturnAttack = 0;  // when it last looked for its attackers
    double timeComeCloser = -1;       // when it last set out towards its target, and from where
    engine::Vec2 cameFrom;
    int lastSpawnIdAttackTarget = -1;  // a new enemy is hit sooner than the one before
    bool isFirstAttackTarget = false;
    bool isFall = false;
};

}  // namespace game
