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

// Bullets that have hit are shot again: a battle fires hundreds a second.
class BulletPool {
public:
    BulletPool();
    ~BulletPool();

    Bullet& Rent(Bullet& source, engine::Vec3 position);  // a copy of it, among the moving things of the map
    void Return(Bullet& bullet);

private:
    std::map<const Bullet*, std::unique_ptr<engine::RentPool<Bullet>>> pools;  // by what they are copies of
};

}  // namespace game
