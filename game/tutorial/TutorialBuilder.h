#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {

// Describes what a lesson shows: a spot of light, an arrow, and the guide's text. Positions and distances are in units
// of the tutorial: the screen is 20 units high, or more if it is narrower than 16:9.
struct TutorialBuilder {
    static constexpr float unit = 37.5f;  // canvas units per unit of the tutorial

    // The object that is explained, or null. The rest of the scene can't be touched meanwhile.
    engine::Ref<engine::Object> underObject;
    engine::Vec2 positionArea;  // offset from the middle of underObject, or of the screen
    engine::Vec2 scaleArea{1, 1};
    std::string text;  // the guide's text; if empty, the guide isn't shown
    engine::Vec2 sizeText{5, 3};
    std::string subText;
    engine::Vec2 subTextOffset{0, 9};  // y: 9 is at the screen's lower edge, and smaller values lie higher
    engine::Vec2 guyPos;
    engine::Vec2 tutorialGuyScale{1.5f, 1.5f};
    bool isGuyFlip = false;  // true: the guide stands on the right
    bool isFlipArrow = false;
    bool isCreateArrow = true;
    bool isCreateArea = true;
    float arrowAngle = -35;  // degrees; at 0 the arrow is straight above the area
    float arrowRadius = 4.5f;
    std::string spriteArea = "sprites/common/light_dot";
    bool isInputEnabledStart = true;  // true: the player can touch the scene while this is shown
    bool isInputEnabledEnd = false;   // true: the player can touch the scene afterwards
};

}  // namespace game
