/*
 * Removes the listed components from its object as soon as it is created, then removes itself,
 * since its work is done.
 */
#include "game/common/RemoveComponentWhenAwake.h"

#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "game/common/RemoveComponents.h"

namespace game {

void RemoveComponentWhenAwake::Describe(engine::Archive& archive) { archive("components", components); }

void RemoveComponentWhenAwake::OnCreate() {
    RemoveComponents(*Owner(), components);
    engine::Destroy(this);
}

}  // namespace game
