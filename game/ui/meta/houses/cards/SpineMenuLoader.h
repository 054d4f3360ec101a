#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
}

namespace game {
class ModelSpawnMapObject;

// Beside a Skeleton: the figure of the unit or tower that a screen tells of. It comes as soon as it is loaded.
class SpineMenuLoader : public engine::Component {
public:
    bool ShowSpine(const ModelSpawnMapObject& unit);  // false: it has none, and nothing is shown

private:
    engine::Task<> Load(std::string address);

    engine::TaskHandle loading;
};

}  // namespace game
