#pragma once

#include "engine/tweens/Tween.h"

namespace engine {

// Combines several tweens into one. A tween whose object has been destroyed is skipped, and an endless one runs only
// once.
class Sequence : public Tween {
public:
    explicit Sequence(const Referable* target);  // the sequence ends when the target is destroyed

    Sequence& Then(Tween next);          // begins when all earlier tweens have ended
    Sequence& Together(Tween withLast);  // begins together with the tween that was added last
    Sequence& At(float seconds, Tween tween);
    Sequence& Pause(float seconds);
    Sequence& Call(std::function<void()> call);

private:
    class Run;

    Run& Steps();
};

}  // namespace engine
