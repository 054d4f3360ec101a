#pragma once

#include <cmath>
#include <functional>
#include <type_traits>

#include "engine/base/Numbers.h"
#include "engine/tweens/TweenRun.h"
#include "engine/tweens/Tweens.h"

namespace engine {

class Object;

namespace detail {

template <class C, class V>
class FieldTween : public TweenRun {
public:
    FieldTween(C& target, V& field, V to) : TweenRun(&target), field(field), to(std::move(to)) {}

private:
    void Begin() override { from = field; }
    void ShowShare(float share) override {
        if constexpr (std::is_integral_v<V>)
            field = static_cast<V>(std::lround(Mix(static_cast<float>(from), static_cast<float>(to), share)));
        else
            field = Mix(from, to, share);
    }

    V& field;  // a field of the target; not used after the target has been destroyed
    V from{}, to;
};

}  // namespace detail

// Changes a number, position or colour of a component, as in Animate(group, &CanvasGroup::alpha, 0, 0.2f).
template <class C, class B, class V>
Tween Animate(C* target, V B::*field, std::type_identity_t<V> to, float seconds) {
    if (!target)
        return {};
    auto* run = new detail::FieldTween<C, V>(*target, target->*field, std::move(to));
    run->seconds = seconds;
    return Tweens::Get().Start(run);
}

// Calls `step` with the eased progress: 0 at the beginning, 1 at the end.
Tween Animate(const Referable* target, float seconds, std::function<void(float)> step);

template <class C>
Tween Fade(C* target, float alpha, float seconds) {
    if (!target)
        return {};
    auto* run = new detail::FieldTween<C, float>(*target, target->color.a, alpha);
    run->seconds = seconds;
    return Tweens::Get().Start(run);
}

Tween Move(Object* object, Vec3 to, float seconds);
Tween MoveLocal(Object* object, Vec3 to, float seconds);
Tween Scale(Object* object, Vec2 to, float seconds);
// Raises the object's scale by `by`, and then lowers it to the former value.
Tween Punch(Object* object, Vec2 by, float seconds);
Tween TurnTo(Object* object, float degrees, float seconds);  // in the shorter direction
Tween TurnBy(Object* object, float degrees, float seconds);  // may be more than a full turn
Tween Later(const Referable* owner, float seconds, std::function<void()> call);

}  // namespace engine
