#pragma once

namespace game {
class MapObject;

// Whoever shoots bullets: ranged units, and guns.
class IShooter {
public:
    virtual ~IShooter() = default;
    virtual void OnBulletHit(MapObject& target) = 0;  // may come after its own end: what flies, flies on
};

}  // namespace game
