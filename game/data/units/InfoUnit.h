#pragma once

#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

enum class TypeSelectedIcon { None, SquadWizard, SquadFight, SquadArrow };
enum class UnitPositionInSpace { Ground, Fly };

// Whoever moves.
class InfoUnit : public ModelSpawnMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Unit; }

    TypeSelectedIcon typeSelectedIcon = TypeSelectedIcon::None;  // the button that selects all of its kind
    UnitPositionInSpace positionInSpace = UnitPositionInSpace::Ground;
    bool isAttackGround = true, isAttackFly = false;
    bool isHitByMelee = false;  // it flies so low that those can hit it who hit nothing else in the air
};

}  // namespace game
