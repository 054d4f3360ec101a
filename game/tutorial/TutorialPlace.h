#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Keeps a lesson's picture at its target while windows slide in and the map is dragged.
class TutorialPlace : public engine::Component {
public:
    void OnStart() override { OnLateUpdate(); }
    void OnLateUpdate() override;

    // Where the object is on the screen: the middle of a widget, or the position of an object on the map.
    static engine::Vec2 PixelsOf(const engine::Object& target);

    engine::Ref<engine::Object> target;  // null: the middle of the screen
    engine::Vec2 offset;                 // canvas units
    engine::Vec2 hop;                    // how far the picture moves back and forth; one second each way
};

}  // namespace game
