#pragma once

#include "game/units/fight/FightUnit.h"

namespace game {
class Bullet;

// A fighter that can throw stones. Its skeleton has separate clips for that.
class GolemFightUnit : public FightUnit {
public:
    std::string_view KindName() const override { return "FightUnit"; }  // goals count golems as fighters
    std::string NameWithState(std::string_view name) const override;

    void ThrowStone(const engine::Object& stone, float radius);
    bool IsThrowStone = false;

private:
    void Throw();

    engine::Ref<Bullet> stone;  // its stones are copies of this
    engine::Ref<MapObject> thrownAt;
    float radiusThrow = 0;
};

}  // namespace game
