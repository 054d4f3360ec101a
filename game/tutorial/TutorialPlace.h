#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Keeps a lesson's picture where its thing is: windows slide in, and the map is dragged.
class TutorialPlace : public engine::Component {
public:
    void OnStart() override { OnLateUpdate(); }
    void OnLateUpdate() override;

    static engine::Vec2 PixelsOf(const engine::Object& target);  // the middle of a widget; where somebody stands

    engine::Ref<engine::Object> target;  // none: the middle of the screen
    engine::Vec2 offset;                 // canvas units
    engine::Vec2 hop;                    // it moves so far and back, a second each way
};

}  // namespace game
