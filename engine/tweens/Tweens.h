#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/tweens/Tween.h"

namespace engine {

// Moves the tweens of one run on.
class Tweens {
public:
    static Tweens& Get();
    Tweens();
    ~Tweens();

    Tween Start(detail::TweenRun* run);
    void GiveUp(detail::TweenRun* run);  // a sequence moves it from now on

    void Stop(const Referable& target);
    void Complete(const Referable& target);

private:
    void Move();
    static void Drop(detail::TweenRun* run);
    std::vector<Tween> Of(const Referable& target) const;

    std::vector<detail::TweenRun*> runs;  // in the order of their beginning
    std::vector<detail::TweenRun*> over;  // since the last frame
    Subscription eachFrame;
};

}  // namespace engine
