#pragma once

#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace game {
class MapObject;
class PlayerController;

// Tells a map object that the player has touched it, if he may use it. A touch on an enemy is an order to attack it.
// Needs a TouchShape.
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
    // True: the tap has used the player's chosen card here, so it doesn't select the object.
    bool Place(PlayerController& player, MapObject& object) const;
    void Tap(MapObject& object);
    engine::Task<> LongPress();
    MapObject* Object() const;  // null until the map object has joined the battle

    double timeClick = -1;  // game time of the last tap; negative: none yet
    engine::TaskHandle longPressTask;
    bool isDragging = false;
};

}  // namespace game
