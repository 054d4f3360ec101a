#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Random.h"
#include "tests/stage/Stage.h"

namespace game {

// First a careless player taps at random while accidents happen. Then a sensible player takes the same phone and must
// be able to go on.
class Storm {
public:
    // `frame` lets a frame pass; in a duel, on both phones.
    Storm(engine::Stage& stage, std::function<void()> frame, std::uint32_t seed)
        : stage(stage), frame(std::move(frame)), dice(seed) {}

    void Rage(int moments);
    void Suffer(std::string_view mishap = {});                 // empty: a random one
    void Touch(std::initializer_list<std::string_view> ends);  // touches all these widgets in one frame

    // The sensible player finishes the lessons, comes home, opens and closes each house, begins a battle and leaves it.
    // Returns an empty text, or what he can't do and what had happened before.
    std::string WhyNotOn();

private:
    void Frames(int count = 1);
    bool Until(const std::function<bool()>& condition, float seconds);
    void Wait(float seconds);
    // Widgets, each named by the end of its path.
    using Ends = std::initializer_list<std::string_view>;
    std::optional<engine::Vec2> Find(Ends ends) const;  // the place of the first of them that can be touched now
    engine::Vec2 Anything();
    void Touch(engine::Vec2 pixels, int frames = 1);
    bool Tap(Ends ends);  // taps the first of these widgets that can be touched; false: none can
    void PressBack();

    bool Learn();
    bool GoHome();
    bool Answer();  // Answers an open question, alert or result. False: there is none.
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
