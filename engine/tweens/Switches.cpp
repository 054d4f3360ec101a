#include "engine/tweens/Switches.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/CallAction.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Alpha.h"
#include "engine/tweens/Animate.h"
#include "engine/tweens/Sequence.h"

namespace engine {

class Switches::Step {
public:
    void Describe(Archive& archive) {
        archive("target", target)("at", at)("seconds", seconds)("ease", ease);
        archive("position", position)("scale", scale)("turn", turn)("alpha", alpha)("active", active);
        archive("play", play)("action", action)("value", value);
    }

    void AddTo(Sequence& sequence) const {
        Object* object = target.Get();
        if (!object)
            return;
        const auto add = [&](Tween tween) { sequence.At(at, tween.With(ease)); };
        if (position) {
            const Vec3 to(*position, object->LocalPosition().z);
            add(MoveLocal(object, to, seconds));
        }
        if (scale)
            add(Scale(object, *scale, seconds));
        if (turn)
            add(TurnTo(object, *turn, seconds));
        if (alpha)
            add(FadeObject(*object));
        if (active)
            add(Later(object, 0, [object, on = *active] { object->SetActive(on); }));
        if (play)
            add(Later(object, 0, [object] { CallAction(*object, "Play", nullptr); }));
        if (!action.empty())
            add(Later(object, 0, [object, action = action, value = value] { CallAction(*object, action, value); }));
    }

private:
    Tween FadeObject(Object& object) const {
        return Animate(&object, seconds, [&object, from = std::optional<float>(), to = *alpha](float share) mutable {
            if (!from)
                from = AlphaOf(object);
            SetAlpha(object, Mix(*from, to, share));
        });
    }

    Ref<Object> target;
    float at = 0, seconds = 0;
    Ease::Kind ease = Ease::OutQuad;
    std::optional<Vec2> position, scale;
    std::optional<float> turn, alpha;
    std::optional<bool> active;
    bool play = false;
    std::string action;
    Json value;
};

class Switches::Flag {
public:
    void Describe(Archive& archive) { archive("on", on)("off", off); }

    std::vector<Step> on, off;
    bool isOn = false;
    Tween running;
};

Switches::Switches() = default;
Switches::~Switches() = default;

void Switches::Describe(Archive& archive) { archive("flags", flags); }

void Switches::Set(std::string_view name, bool on) {
    auto found = flags.find(name);
    if (found == flags.end())
        found = flags.try_emplace(std::string(name)).first;
    Flag& flag = found->second;
    if (flag.isOn == on)
        return;
    flag.isOn = on;
    flag.running.Stop();
    Sequence steps(this);
    for (const Step& step : on ? flag.on : flag.off)
        step.AddTo(steps);
    steps.OnDone([this, name = found->first, on] { onSettled.Raise(name, on); });
    flag.running = steps;
}

bool Switches::IsOn(std::string_view name) const {
    const auto flag = flags.find(name);
    return flag != flags.end() && flag->second.isOn;
}

}  // namespace engine
