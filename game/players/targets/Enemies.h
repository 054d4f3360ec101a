#pragma once

#include <initializer_list>
#include <string_view>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapObject;
class PlayerController;

// The enemies of the player at this device.
class Enemies {
public:
    static std::vector<PlayerController*> Controllers(bool countNeutrals = true);
    // The castle that this player's army attacks on command: the first one that still stands; null if there is none.
    static MapObject* CastleFor(const PlayerController& attacker);
    static int Count(std::initializer_list<std::string_view> kinds);
};

// The enemies' castles that stood when the battle began.
class EnemyCastles {
public:
    void Find();
    bool AnyStands() const;

private:
    std::vector<engine::Ref<MapObject>> castles;
};

}  // namespace game
