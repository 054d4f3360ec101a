#pragma once

#include <map>
#include <memory>

#include "engine/base/Numbers.h"

namespace engine {
template <class T>
class RentPool;
}

namespace game {
class Bullet;
class MapObject;

// Reuses bullets, because a battle fires hundreds a second.
class BulletPool {
public:
    BulletPool();
    ~BulletPool();

    // Returns a copy of `source` that belongs to the shooter's player.
    Bullet& Rent(Bullet& source, const MapObject& shooter, engine::Vec3 position);
    void Return(Bullet& bullet);

private:
    std::map<const Bullet*, std::unique_ptr<engine::RentPool<Bullet>>> pools;
};

}  // namespace game
