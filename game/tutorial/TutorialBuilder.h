#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {

// One thing that a lesson shows: a spot of light, an arrow, what the guide says. Places and lengths are shares of the
// screen, which is 20 high.
struct TutorialBuilder {
    static constexpr float unit = 37.5f;  // canvas units

    engine::Ref<engine::Object> underObject;  // what it is about, and all that can be touched meanwhile; none: no one
    engine::Vec2 positionArea;                // from the middle of that, or of the screen
    engine::Vec2 scaleArea{1, 1};
    std::string text;  // none: the guide stays away
    engine::Vec2 sizeText{5, 3};
    std::string subText;
    engine::Vec2 subTextOffset{0, 9};  // below the middle of the screen
    engine::Vec2 guyPos;               // from his usual place
    engine::Vec2 tutorialGuyScale{1.5f, 1.5f};
    bool isGuyFlip = false;  // he stands at the right
    bool isFlipArrow = false;
    bool isCreateArrow = true;
    bool isCreateArea = true;
    float arrowAngle = -35;    // degrees, from straight above
    float arrowRadius = 4.5f;  // from the middle of the area
    std::string spriteArea = "sprites/common/light_dot";
    bool isInputEnabledStart = true;  // while it is shown
    bool isInputEnabledEnd = false;   // afterwards
};

}  // namespace game
