#pragma once

#include "engine/base/Numbers.h"
#include "game/units/MapObject.h"

namespace game {
class FightUnit;

// A post beside a castle. A tap on it sends the unit that was selected last to stand there. The post is highlighted
// while a unit stands on it.
class PlaceForUnit : public MapObject {
public:
    void MoveToPlace();
    void MouseDown() override { MoveToPlace(); }

protected:
    void OnStartInit() override;
    void OnInitComplete() override;

private:
    engine::Task<> WaitWhenUnitGone(engine::Ref<FightUnit> unit);

    engine::Ref<engine::SpriteView> spriteRender;
    engine::Color saveColor;
    bool isUnitHere = false;
};

}  // namespace game
