#pragma once

#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace game {
class MapObject;
class PlayerController;

// What fingers do with the map object beside it: taps, double taps and long presses choose it or attack it, and what
// can be dragged follows them. It needs a TouchShape.
class MapObjectTouch : public engine::Component, public engine::BodyHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnBodyPress(engine::PointerEvent& event) override { Press(); }
    void OnBodyDrag(engine::PointerEvent& event) override;
    void OnBodyRelease(engine::PointerEvent& event) override { Release(); }

    void Press();
    void Release();
    bool IsDragable = false;

private:
    bool Place(PlayerController& player, MapObject& object) const;  // what its player has chosen to build or to buy
    void Tap(MapObject& object);
    engine::Task<> LongPress();
    MapObject* Object() const;  // none before the battle runs

    double timeClick = -1;  // game time of the last tap
    engine::TaskHandle longPressTask;
    bool isDragging = false;
};

}  // namespace game
