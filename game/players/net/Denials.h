#pragma once

#include <map>

#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class MapObject;
class PlayerController;

namespace actions {
struct Deny;
}

// What another device does not show of a side that is played here. Its birth is told again, for a while. Then this side
// gives way, so that both have the same battle; but not often, or who denies everything would take an army.
class Denials {
public:
    explicit Denials(PlayerController& player) : player(player) {}

    void Hear(const actions::Deny& denied, int device);

private:
    void TellAgain(MapObject& object);
    engine::Task<> TellWounds(engine::Ref<MapObject> object, float damage);
    void GiveWay(MapObject& object, bool hasFallen);

    struct Denial {
        double since = 0, heard = 0, told = 0;  // real time
    };
    PlayerController& player;
    std::map<int, Denial> denials;  // by number
    int givenUp = 0;
};

}  // namespace game
