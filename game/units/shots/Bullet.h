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

// A shot: flies after its target and bursts there, or where the target has ended. BulletPool gives them.
class Bullet : public MovableUnit {
public:
    static constexpr engine::Vec2 Chest{0, 0.4f};  // where shots hit, from the target's feet

    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    // The hit lands when the shot arrives. over: a point of the map through which it flies in a bow.
    void Shoot(const Hit& hit, std::optional<engine::Vec2> over = {});
    void DestroyMapObject() override;  // bursts, then goes back to the pool
    bool IsOf(const MapObject& shooter) const { return hit.attacker.Get() == &shooter; }

protected:
    void MovedIsEnding() override;

private:
    friend class BulletPool;

    void FlyOn();
    void ShowSkin();

    engine::RentPool<Bullet>* pool = nullptr;  // to which it goes back
    Hit hit;
    bool isOnBow = false;  // still on the way to the point over which it flies
    float lasts = 0;       // seconds until it goes, whatever happens to it

    engine::Ref<PlayParticle> blastEffect, shotEffect;
    engine::Ref<engine::Object> normSkin, enemySkin, iconBullet;
    engine::Asset<engine::SoundClip> destroyBulletClip;
};

}  // namespace game
