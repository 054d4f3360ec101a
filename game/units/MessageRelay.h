#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "game/common/IGameMessage.h"

namespace game {
class MapObject;

// Passes the game's messages on to map objects, in the order in which these joined. It alone listens to the broker:
// a battle has more than a thousand of them.
class MessageRelay {
public:
    static MessageRelay& Get();

    void Join(MapObject& object);
    void Leave(MapObject& object);
    std::uint64_t Listen(MessageID id);  // from now on an object wants to hear it; gives its bit

private:
    void Pass(const IGameMessage& message);

    std::vector<MapObject*> objects;  // none where one has left while a message was passed on
    std::uint64_t heard = 0;          // one bit for each MessageID
    int passing = 0;
    std::vector<engine::Subscription> subscriptions;
};

}  // namespace game
