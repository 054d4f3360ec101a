#include "engine/objects/Component.h"

#include "engine/objects/Object.h"
#include "engine/objects/World.h"

namespace engine {

Component::~Component() = default;

void Component::SetEnabled(bool on) {
    if (enabled == on)
        return;
    enabled = on;
    if (created)
        World::Get().Refresh(*this);
}

TaskHandle Component::Start(Task<> task) {
    if (!owner || !owner->active || doomed)
        return {};
    return tasks.Start(std::move(task));
}

bool Component::ShouldRun() const { return enabled && owner->active && !doomed; }

}  // namespace engine
