#pragma once

#include "game/units/fight/FightUnit.h"

namespace game {
class Bullet;

// A fighter who can throw stones. It has two clips for everything, one of them for its throws.
class GolemFightUnit : public FightUnit {
public:
    std::string_view KindName() const override { return "FightUnit"; }  // goals count it among them
    std::string NameWithState(std::string_view name) const override;

    // At the first enemy in the radius; none: it strikes into the air.
    void ThrowStone(const engine::Object& stone, float radius);
    bool IsThrowStone = false;

private:
    void Throw();

    engine::Ref<Bullet> stone;  // what it throws copies of
    engine::Ref<MapObject> thrownAt;
    float radiusThrow = 0;
};

}  // namespace game
