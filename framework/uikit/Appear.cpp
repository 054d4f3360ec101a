#include "framework/uikit/Appear.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"

namespace framework {

using engine::CanvasGroup;

void Appear(engine::Object& object, float seconds) {
    auto* group = object.Get<CanvasGroup>();
    engine::StopTweens(group);
    if (!object.IsActiveSelf())
        group->alpha = 0;
    object.SetActive(true);
    engine::Animate(group, &CanvasGroup::alpha, 1, seconds).RealTime();
}

void Disappear(engine::Object& object, float seconds) {
    auto* group = object.Get<CanvasGroup>();
    engine::StopTweens(group);
    engine::Animate(group, &CanvasGroup::alpha, 0, seconds).RealTime().OnDone([&object] { object.SetActive(false); });
}

}  // namespace framework
