#pragma once

#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

enum class TypeSelectedIcon { None, SquadWizard, SquadFight, SquadArrow };
enum class UnitPositionInSpace { Ground, Fly };

class InfoUnit : public ModelSpawnMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Unit; }

    TypeSelectedIcon typeSelectedIcon = TypeSelectedIcon::None;  // its class: mages, melee or archers
    UnitPositionInSpace positionInSpace = UnitPositionInSpace::Ground;
    bool isAttackGround = true, isAttackFly = false;
    bool isHitByMelee = false;  // it flies so low that even units that can't attack fliers can hit it
};

}  // namespace game
