#pragma once

#include <cstdint>
#include <vector>

#include "game/units/MapObject.h"

namespace engine {
class NavObstacle;
}

namespace game {
class CastleAgesModel;
class ProtectBuild;

// A player's castle. Its age decides how it looks and how many guns are on its walls. A human player loses the battle
// when his castle falls.
class Castle : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    // Marks on the template: where new units come out, and where they go first. PlayerController puts its SpawnPoint
    // and PointToFirstMove there.
    engine::Ref<engine::Object> firstSpawnPoint, pointToMove;

    void UpdateParams(const CastleAgesModel& levelCastle);  // shows the look and the guns of this age
    engine::Event<ProtectBuild&> onGun;
    engine::Object* CastlesTransform() const;  // the picture of the highest age, even if the castle hasn't reached it
    engine::NavObstacle* CastlesObstacle() const;
    engine::Task<> LockForceSetHp();
    void ForceSetHp(float hp) override;

    engine::Vec3 GetTargetPosition(engine::Vec3 source) const override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void DecrementHp(float damage, bool isShowAnimate) override;
    void ShowAttackRing(bool isShow) override;
    void MessagesReceiver(const IGameMessage& message) override;

protected:
    void OnStartInit() override;
    void OnInitComplete() override;
    void UpdateDeltaHp(float delta) override;
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }
    bool IsUseUpdateParameter() const override { return false; }
    bool IsIgnoreMaxCountAttackTarget() const override { return true; }

private:
    void ActivateCastleView(std::size_t index);
    void RemoveGuns();
    engine::Task<> CreateAttackBuild(engine::Object& parent, engine::Ref<SpineAnimation> spine);
    void Fall();
    engine::Task<> FollowAge();
    engine::Task<> SuddenDeath();
    bool Outlasts(float hunger) const;
    float AverageMaxHp() const;  // of the castles of all players

    // castlesView, protectContainers and barPlaces have one element for each age.
    std::vector<engine::Ref<engine::Object>> castlesView, protectContainers;
    std::vector<engine::Vec2> barPlaces;
    std::vector<engine::Ref<engine::Object>> attackIndicators;
    engine::Ref<engine::Object> rootCastleView;
    engine::Ref<ProtectBuild> attackSlot;  // the guns are copies of this one
    std::vector<engine::Ref<ProtectBuild>> guns;
    engine::Asset<engine::SoundClip> destroyClip, growClip;

    std::int64_t shownAge = -1;  // -1: none yet
    float halfWidth = 0;
    float radiusAttack = 0, attackTime = 0;
    bool leavesRuin = true;
    bool hasFallen = false;
    bool isAgeSet = false;
    bool isUnderAttack = false;
    bool isLockForceSetHp = false;
};

}  // namespace game
