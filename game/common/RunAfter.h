#pragma once

#include <functional>

#include "engine/objects/Component.h"

// Call a function later, unless the component's object is switched off or destroyed before.
namespace game {

engine::TaskHandle RunNextFrame(const engine::Ref<engine::Component>& mono, std::function<void()> runAction);
engine::TaskHandle RunAfter(const engine::Ref<engine::Component>& mono, float time, std::function<void()> runAction);
engine::TaskHandle RunAfterUnscaled(const engine::Ref<engine::Component>& mono, float time,
                                    std::function<void()> runAction);  // in real time, even while paused

}  // namespace game
