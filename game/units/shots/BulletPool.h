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

// Bullets that have hit are shot again: a battle fires hundreds a second.
class BulletPool {
public:
    BulletPool();
    ~BulletPool();

    // A copy of the source for the shooter, among the moving things of its map.
    Bullet& Rent(Bullet& source, const MapObject& shooter, engine::Vec3 position);
    void Return(Bullet& bullet);

private:
    std::map<const Bullet*, std::unique_ptr<engine::RentPool<Bullet>>> pools;  // by what they are copies of
};

}  // namespace game
