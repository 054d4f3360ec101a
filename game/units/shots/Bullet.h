#pragma once

#include <optional>

#include "game/units/moves/MovableUnit.h"

namespace engine {
template <class T>
class RentPool;
}

namespace game {
class IShooter;
class PlayParticle;

// Flies after its target and bursts there, or where its target has ended. It hurts nobody itself, its shooter does.
// BulletPool gives them.
class Bullet : public MovableUnit {
public:
    static constexpr engine::Vec2 Chest{0, 0.4f};  // where shots hit, from somebody's feet

    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    // by: who outlives his end until it has hit. over: a point of the map through which it flies in a bow.
    void Shoot(IShooter& by, MapObject& target, std::optional<engine::Vec2> over = {});
    void DestroyMapObject() override;  // bursts, then goes back to the pool

protected:
    void MovedIsEnding() override;

private:
    friend class BulletPool;

    void FlyOn();
    void ShowSkin();

    engine::RentPool<Bullet>* pool = nullptr;  // to which it goes back
    engine::Keep<IShooter> shooter;
    engine::Ref<MapObject> target;
    bool isOnBow = false;  // still on the way to the point over which it flies
    float lasts = 0;       // seconds until it goes, whatever happens to it

    engine::Ref<PlayParticle> blastEffect, shotEffect;
    engine::Ref<engine::Object> normSkin, enemySkin, iconBullet;
    engine::Asset<engine::SoundClip> destroyBulletClip;
};

}  // namespace game
