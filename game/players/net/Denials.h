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

// Handles this device's objects that the other device doesn't accept. For a while, their creation is sent again. Then
// they are removed here as well, so that both devices have the same battle. Only a few are removed in a battle;
// otherwise a player could deny a whole army.
class Denials {
public:
    explicit Denials(PlayerController& player) : player(player) {}

    void Hear(const actions::Deny& denied, int device);

private:
    void TellAgain(MapObject& object);
    engine::Task<> TellWounds(engine::Ref<MapObject> object, float damage);
    void GiveWay(MapObject& object, bool hasFallen);

    struct Denial {
        // Real times: of the first denial, of the last one, and when the object's creation was last sent again.
        double since = 0, heard = 0, told = 0;
    };
    PlayerController& player;
    std::map<int, Denial> denials;  // by spawnId
    int givenUp = 0;
};

}  // namespace game
