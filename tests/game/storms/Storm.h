#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Random.h"
#include "tests/stage/Stage.h"

namespace game {

// Somebody to whom everything happens at the worst moment. Then somebody sensible takes the same phone, and must be
// able to go on.
class Storm {
public:
    // `frame` lets time pass: in a duel, on both phones.
    Storm(engine::Stage& stage, std::function<void()> frame, std::uint32_t seed)
        : stage(stage), frame(std::move(frame)), dice(seed) {}

    void Rage(int moments);                                    // he touches anything, and things happen
    void Suffer(std::string_view mishap = {});                 // this one; none: any
    void Touch(std::initializer_list<std::string_view> ends);  // in one frame

    // He learns the lessons to their end, comes home, opens and closes each house, and begins and leaves a battle.
    // Empty, or what he cannot do, and what had happened before.
    std::string WhyNotOn();

private:
    void Frames(int count = 1);
    bool Until(const std::function<bool()>& condition, float seconds);
    void Wait(float seconds);
    // The first of these that can be touched now.
    using Ends = std::initializer_list<std::string_view>;
    std::optional<engine::Vec2> Find(Ends ends) const;
    engine::Vec2 Anything();
    void Touch(engine::Vec2 pixels, int frames = 1);
    bool Tap(Ends ends);  // false: there is none
    void PressBack();

    bool Learn();
    bool GoHome();
    bool Answer();  // to what lies over everything else. False: there is nothing of the kind
    bool LeaveBattle();
    bool VisitHouses();
    bool Fight();
    bool Fails(const std::string& what);

    engine::Stage& stage;
    const std::function<void()> frame;
    engine::Random dice;
    std::string log, why;
};

}  // namespace game
