#include "engine/tweens/Animate.h"

#include <utility>

#include "engine/objects/Object.h"

namespace engine {

namespace {

Tween Start(detail::TweenRun* run, float seconds) {
    run->seconds = seconds;
    return Tweens::Get().Start(run);
}

class CallTween : public detail::TweenRun {
public:
    CallTween(const Referable* target, std::function<void(float)> step) : TweenRun(target), step(std::move(step)) {}

private:
    void ShowShare(float share) override { step(share); }

    std::function<void(float)> step;
};

template <class V, auto get, auto set>
class ObjectTween : public detail::TweenRun {
public:
    ObjectTween(Object& object, V to) : TweenRun(&object), object(object), to(to) {}

private:
    void Begin() override { from = (object.*get)(); }
    void ShowShare(float share) override { (object.*set)(Mix(from, to, share)); }

    Object& object;
    V from, to;
};

class PunchTween : public detail::TweenRun {
public:
    PunchTween(Object& object, Vec2 by) : TweenRun(&object), object(object), by(by) {}

private:
    void Begin() override { from = object.LocalScale(); }
    void ShowShare(float share) override { object.SetLocalScale(from + by * (4 * share * (1 - share))); }

    Object& object;
    Vec2 from, by;
};

class TurnTween : public detail::TweenRun {
public:
    TurnTween(Object& object, float degrees, bool isAim)
        : TweenRun(&object), object(object), by(degrees), isAim(isAim) {}

private:
    void Begin() override {
        from = object.Turn();
        if (isAim)
            by = std::remainder(by - from, 360.0f);
    }
    void ShowShare(float share) override { object.SetTurn(from + by * share); }

    Object& object;
    float from = 0, by;
    bool isAim;
};

}  // namespace

Tween Animate(const Referable* target, float seconds, std::function<void(float)> step) {
    return target ? Start(new CallTween(target, std::move(step)), seconds) : Tween();
}

Tween Move(Object* object, Vec3 to, float seconds) {
    using Moving = ObjectTween<Vec3, &Object::Position, &Object::SetPosition>;
    return object ? Start(new Moving(*object, to), seconds) : Tween();
}

Tween MoveLocal(Object* object, Vec3 to, float seconds) {
    using Moving = ObjectTween<Vec3, &Object::LocalPosition, &Object::SetLocalPosition>;
    return object ? Start(new Moving(*object, to), seconds) : Tween();
}

Tween Scale(Object* object, Vec2 to, float seconds) {
    using Scaling = ObjectTween<Vec2, &Object::LocalScale, &Object::SetLocalScale>;
    return object ? Start(new Scaling(*object, to), seconds) : Tween();
}

Tween Punch(Object* object, Vec2 by, float seconds) {
    return object ? Start(new PunchTween(*object, by), seconds) : Tween();
}

Tween TurnTo(Object* object, float degrees, float seconds) {
    return object ? Start(new TurnTween(*object, degrees, true), seconds) : Tween();
}

Tween TurnBy(Object* object, float degrees, float seconds) {
    return object ? Start(new TurnTween(*object, degrees, false), seconds) : Tween();
}

Tween Later(const Referable* owner, float seconds, std::function<void()> call) {
    return owner ? Start(new detail::TweenRun(owner), seconds).OnDone(std::move(call)) : Tween();
}

}  // namespace engine
