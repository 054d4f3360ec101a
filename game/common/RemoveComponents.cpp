/*
 * Removes components by class name and logs a warning for a name that matches nothing, so that
 * outdated lists get noticed.
 */
#include "game/common/RemoveComponents.h"

#include "engine/data/Log.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"

namespace game {

void RemoveComponents(const engine::Object& object, const std::vector<std::string>& classes) {
    for (const std::string& name : classes) {
        bool isFound = false;
        for (engine::Component* component : object.Components())
            if (component->ClassName() == name) {
                // The search goes on after a match, so several components of the same class are
                // all removed.
                engine::Destroy(component);
                isFound = true;
            }
        if (!isFound)
            engine::Log(engine::LogLevel::Warning, object.name + " has no component " + name + " to remove");
    }
}

}  // namespace game
