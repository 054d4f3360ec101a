#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {
class Object;
}

namespace game {

// Creates the copies of the other device's map objects. Only units and buildings can be copied.
class PhotonPrefabPool {
public:
    static void Install();

private:
    static engine::Object* Instantiate(std::string_view templateName, engine::Vec3 position);
};

}  // namespace game
