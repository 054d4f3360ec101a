#pragma once

#include <optional>

#include "game/units/moves/MovableUnit.h"

namespace game {
class IShooter;
class PlayParticle;

// Flies after its target and bursts there, or where its target has ended. It hurts nobody itself, its shooter does.
// BulletPool gives them.
class Bullet : public MovableUnit {
public:
    void Describe(engine::Archive& archive) override;

    // by: who outlives his end until it has hit. over: a point of the map through which it flies in a bow.
    void Shoot(IShooter& by, MapObject& target, std::optional<engine::Vec2> over = {});
    void DestroyMapObject() override;  // bursts, then goes back to the pool

protected:
    void OnInitComplete() override;
    void MovedIsEnding() override;

private:
    friend class BulletPool;

    engine::Task<> Burst();
    engine::Task<> EndInTime();  // whatever happens to it

    engine::Ref<Bullet> source;  // what it is a copy of
    engine::Keep<IShooter> shooter;
    engine::Ref<MapObject> target;
    bool isOnBow = false;  // still on the way to the point over which it flies

    engine::Ref<PlayParticle> blastEffect, shotEffect;
    engine::Ref<engine::Object> normSkin, enemySkin, iconBullet;
    engine::Asset<engine::SoundClip> destroyBulletClip;
};

}  // namespace game
