#pragma once

#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace game {
class MapObject;
class PlayerController;

// Handles touches on the map object beside it. Taps, double taps and long presses select the object, or order an attack
// on it. If it can be dragged, it follows the finger. Needs a TouchShape.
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
    // Places what the player is about to build or buy. False: there was nothing to place.
    bool Place(PlayerController& player, MapObject& object) const;
    void Tap(MapObject& object);
    engine::Task<> LongPress();
    MapObject* Object() const;  // the map object beside this; null until it has joined the battle

    double timeClick = -1;  // game time of the last tap; negative: none yet
    engine::TaskHandle longPressTask;
    bool isDragging = false;
};

}  // namespace game
