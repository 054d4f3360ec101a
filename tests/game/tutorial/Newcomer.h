#pragma once

#include <functional>

#include "engine/base/Random.h"
#include "engine/stage/Stage.h"

namespace game {

// Somebody who has never seen such a game. He touches what a lesson points at, reads on when it says so, and presses
// the one button of a result. Or he is somebody who touches whatever he likes.
class Newcomer {
public:
    static constexpr float step = 1 / 20.0f;  // of his game: he plays for hours

    explicit Newcomer(engine::Stage& stage) : stage(stage) {}

    float rashness = 0;               // how often he touches anything else, from 0 to 1
    float unrest = 0;                 // how often something comes between
    std::function<bool()> eachFrame;  // true: another run has begun
    double longestIdle = 0;           // seconds in which there was nothing for him to do

    bool Play(const std::function<bool()>& isDone, engine::Seconds longest);

private:
    void Step();  // one touch, or half a second of waiting
    bool TouchWhatIsShown();
    void TouchAnything();
    void Disturb();  // what happens to a phone
    void Touch(engine::Vec2 pixels);

    engine::Stage& stage;
    engine::Random dice{7};
    double idle = 0;
};

}  // namespace game
