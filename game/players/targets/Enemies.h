#pragma once

#include <initializer_list>
#include <string_view>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapObject;
class PlayerController;

// Those against whom the player at this device fights.
class Enemies {
public:
    static std::vector<PlayerController*> Controllers(bool countNeutrals = true);
    static int Count(std::initializer_list<std::string_view> kinds);  // objects of all these kinds together
};

// The castles of the enemies, as they stood when the battle began.
class EnemyCastles {
public:
    void Find();
    bool AnyStands() const;

private:
    std::vector<engine::Ref<MapObject>> castles;
};

}  // namespace game
