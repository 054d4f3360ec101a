#pragma once

#include <memory>
#include <string_view>

#include "game/units/moves/ISpacePositionUnit.h"
#include "game/units/moves/MovableUnitByNavMesh.h"

namespace game {
class FsmAgent;
class GlobalControlMsg;
class Squad;

enum class ClassUnit { Melee, Archer, Wizard };

// Walks up to one enemy at a time and strikes him at its own pace. Its state machine chooses the enemy, unless somebody
// orders it; it answers those who attack it.
class FightUnit : public MovableUnitByNavMesh, public ISpacePositionUnit {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    ClassUnit classUnit = ClassUnit::Melee;
    bool IsAttackGroundTarget = true, IsAttackFlyTarget = false;    // by its record
    std::shared_ptr<game::Squad> Squad;                             // never none once it takes part
    bool CheckAttackOtherFightUnit(const MapObject& target) const;  // can it hit him at all?

    // Whom it attacks.
    void AttackTo(MapObject& target, bool isSaveAttackTarget);  // saved: it comes back to him after other fights
    void RemoveFromAttackTargetList();                          // leaves its target
    MapObject* AttackTarget() const { return attackTarget.Get(); }
    MapObject* SaveAttackTarget() const { return saveAttackTarget.Get(); }
    void ForgetSaveAttackTarget() { saveAttackTarget = {}; }
    void ClearTargets(bool isClearTargets);  // and answers no attack for a while. true: the saved one, too
    void AttackTargetMapObject(MapObject& castle);
    void StopAttackCastle();
    float AttackDistance() const { return attackDistance; }
    bool IsInReach(const MapObject& target) const { return DistanceTo(target) < attackDistance; }
    float RadiusAgr() const { return radiusAgr; }  // how far it looks for enemies

    // Under what orders it is.
    bool ForceAttackWhenMoveToTarget = false;  // it fights on its way
    bool PauseAttack = false;
    bool IsMoveOut = false;             // on a way that its player has ordered
    bool IsIgnoreAttackCastle = false;  // of the order to all
    engine::Vec2 SavePositionToMove;    // where it goes on to after a fight; zero: nowhere
    void MoveToSavePosition();
    bool IsLockAutoAttack() const;  // it picks no fights of its own; only for the player at this device
    void SetLockAutoAttack(bool isLock);
    bool IsHold() const { return isHold; }  // it fights without leaving its place
    void SetHoldState();
    void UnsetHoldState() { isHold = false; }
    void SetState(std::string_view stateId);  // of its state machine, if it has one

    void MoveToTarget(MoveOrder order) override;
    void MessagesReceiver(const IGameMessage& message) override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void DestroyMapObject() override;

protected:
    void OnInitComplete() override;
    void EndMoveNavMesh() override;

    virtual void DecrementHpOnTarget(MapObject& target);  // one hit. Some do not strike, but shoot
    virtual bool IsCanDetourTarget() const { return true; }
    void DealDamage(MapObject& target);  // and is paid for a kill. Also after its own end: arrows fly on

    float attackDistance = 1;

private:
    float DistanceTo(const MapObject& target) const;
    void TakeToTheAir();
    void InitFsm();
    void SetAttackTarget(MapObject& target);
    void DetourTarget(MapObject& target);  // comes from another side than the others
    void MoveCloser(MapObject& target);
    void CompleteMoveToAttackTarget();

    void UpdateAttack();  // what it does each frame: answer, come closer, or strike
    void CheckReturnAttack();
    void Strike();
    void AttackWithPlaySpine();
    void AttackProcess();
    void AfterKill();
    void ProcessGlobalControl(const GlobalControlMsg& message);
    MapObject* FindEnemyCastle() const;  // the first; none

    engine::Ref<MapObject> attackTarget, saveAttackTarget;
    engine::Ref<PlayerController> attackedPlayer;  // who knows that it attacks him
    engine::Ref<FsmAgent> fsmAgent;
    engine::Ref<engine::Object> fallPoint;  // where one drops who dies flying

    float radiusAgr = 0;
    float timeAttack = 0.5f;           // seconds between two hits
    double nextAttack = -1;            // game time of its next hit; below 0: it strikes nobody now
    double timeDetour = -1;            // when it last came from another side; below 0: never
    double lastTimeReturnAttack = 0;   // when it last looked who attacks it
    int lastSpawnIdAttackTarget = -1;  // a new enemy is hit sooner than one it has hit before
    bool isFirstAttackTarget = false;
    bool isLockAutoAttack = false;
    bool isHold = false;
    bool isFall = false;
};

}  // namespace game
