#include "game/units/shots/BulletPool.h"

#include "engine/objects/RentPool.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/shots/Bullet.h"

namespace game {

BulletPool::BulletPool() = default;
BulletPool::~BulletPool() = default;

Bullet& BulletPool::Rent(Bullet& source, const MapObject& shooter, engine::Vec3 position) {
    std::unique_ptr<engine::RentPool<Bullet>>& pool = pools[&source];
    if (!pool)
        pool = std::make_unique<engine::RentPool<Bullet>>(&source, shooter.Map->MoveItems());
    Bullet& bullet = *pool->Rent();
    bullet.pool = pool.get();
    bullet.Map = shooter.Map;
    bullet.PlayerId = shooter.PlayerId;
    bullet.AttachedPlayerController = shooter.AttachedPlayerController;
    bullet.SetPos(position);
    return bullet;
}

void BulletPool::Return(Bullet& bullet) {
    bullet.hit = {};
    if (engine::RentPool<Bullet>* pool = std::exchange(bullet.pool, nullptr))
        pool->Return(&bullet);
}

}  // namespace game
