#pragma once

#include <optional>

#include "game/units/Hit.h"
#include "game/units/moves/MovableUnit.h"

namespace engine {
template <class T>
class RentPool;
}

namespace game {
class PlayParticle;

// A shot that follows its target and bursts there, or on the way if the target is destroyed.
class Bullet : public MovableUnit {
public:
    static constexpr engine::Vec2 Chest{0, 0.4f};  // where shots hit, relative to the target's feet

    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    // The hit lands when the shot arrives. `over` is the top of its arc, a point on the map; empty: it flies straight.
    void Shoot(const Hit& hit, std::optional<engine::Vec2> over = {});
    void DestroyMapObject() override;
    bool IsOf(const MapObject& shooter) const { return hit.attacker.Get() == &shooter; }

protected:
    void MovedIsEnding() override;

private:
    friend class BulletPool;

    void FlyOn();
    void ShowSkin();

    engine::RentPool<Bullet>* pool = nullptr;  // null while it waits in the pool
    Hit hit;
    bool isRising = false;
    float secondsLeft = 0;

    engine::Ref<PlayParticle> blastEffect, shotEffect;
    engine::Ref<engine::Object> normSkin, enemySkin, iconBullet;
    engine::Asset<engine::SoundClip> destroyBulletClip;
};

}  // namespace game
