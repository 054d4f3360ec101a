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

// A player's castle: looks as old as it is, has guns on its walls, and its fall ends the battle for its player.
class Castle : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    // Marks on the template, from which the player's own points are made: where units come out, and go first.
    engine::Ref<engine::Object> firstSpawnPoint, pointToMove;

    void UpdateParams(const CastleAgesModel& levelCastle);  // the look and the guns of that age
    engine::Event<ProtectBuild&> onGun;                     // another one stands on its walls
    engine::Object* CastlesTransform() const;               // the last of its views
    engine::NavObstacle* CastlesObstacle() const;           // on it; none
    engine::Task<> LockForceSetHp();  // while it grows, what others say of its hit points is out of date
    void ForceSetHp(float hp) override;

    engine::Vec3 GetTargetPosition(engine::Vec3 source) const override;  // at its walls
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
    float AverageMaxHp() const;  // of all castles

    // One for each age.
    std::vector<engine::Ref<engine::Object>> castlesView, protectContainers;
    std::vector<engine::Vec2> barPlaces;                        // over the roofs
    std::vector<engine::Ref<engine::Object>> attackIndicators;  // shown with the ring
    engine::Ref<engine::Object> rootCastleView;
    engine::Ref<ProtectBuild> attackSlot;  // what its guns are copies of
    std::vector<engine::Ref<ProtectBuild>> guns;
    engine::Asset<engine::SoundClip> destroyClip, growClip;  // growClip: it has a new age

    std::int64_t upgradeIdCastle = -1;  // the age that it shows
    float halfWidth = 0;                // of what stands there
    float radiusAttack = 0, attackTime = 0;
    bool isUpdateHp = true;    // its hit points are shown on the screen
    bool notUpdateHp = false;  // it has fallen
    bool isSetUp = false;
    bool isUnderAttack = false;  // units have hurt it, and have not left
    bool isLockForceSetHp = false;
};

}  // namespace game
