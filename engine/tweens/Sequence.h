#pragma once

#include "engine/tweens/Tween.h"

namespace engine {

// Several tweens as one. A step whose object has ended is passed over; one without end runs once.
class Sequence : public Tween {
public:
    explicit Sequence(const Referable* target);  // ends with it

    Sequence& Then(Tween next);          // when all before are over
    Sequence& Together(Tween withLast);  // begins with the last one
    Sequence& At(float seconds, Tween tween);
    Sequence& Pause(float seconds);
    Sequence& Call(std::function<void()> call);

private:
    class Run;

    Run& Steps();
};

}  // namespace engine
