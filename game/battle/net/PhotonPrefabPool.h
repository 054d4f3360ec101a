#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {
class Object;
}

namespace game {

// Creates the copies of the other device's map objects. It knows only the templates of the present battle.
class PhotonPrefabPool {
public:
    static void Install();  // call it before a battle between two devices

private:
    // Returns null if the battle has no template of this name.
    static engine::Object* Instantiate(std::string_view templateName, engine::Vec3 position);
};

}  // namespace game
