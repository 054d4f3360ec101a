#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {
class Object;
}

namespace game {

// Where the match room takes the copies of map objects from: the templates of the present battle, and no others.
class PhotonPrefabPool {
public:
    static void Install();  // before a battle between two devices

private:
    static engine::Object* Instantiate(std::string_view templateName, engine::Vec3 position);  // none for unknown ones
};

}  // namespace game
