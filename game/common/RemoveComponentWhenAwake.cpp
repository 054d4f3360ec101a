#include "game/common/RemoveComponentWhenAwake.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"

namespace game {

void RemoveComponentWhenAwake::Describe(engine::Archive& archive) { archive("components", components); }

void RemoveComponentWhenAwake::OnCreate() {
    for (engine::Component* component : Owner()->Components())
        if (std::ranges::find(components, engine::Classes::Get().NameOf(*component)) != components.end())
            engine::Destroy(component);
    engine::Destroy(this);
}

}  // namespace game
