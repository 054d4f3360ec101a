#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/tweens/Tween.h"

namespace engine {

class Tweens {
public:
    static Tweens& Get();
    Tweens();
    ~Tweens();

    Tween Start(detail::TweenRun* run);
    void GiveUp(detail::TweenRun* run);  // called when a sequence takes over the tween

    void Stop(const Referable& target);
    void Complete(const Referable& target);

private:
    void Move();
    static void Drop(detail::TweenRun* run);
    std::vector<Tween> Of(const Referable& target) const;

    std::vector<detail::TweenRun*> runs;
    std::vector<detail::TweenRun*> over;
    Subscription eachFrame;
};

}  // namespace engine
