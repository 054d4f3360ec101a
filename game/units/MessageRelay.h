#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "game/common/IGameMessage.h"

namespace game {
class MapObject;

// Passes the game's messages on to map objects. A battle has more than a thousand objects, so only the relay subscribes
// to the broker.
class MessageRelay {
public:
    static MessageRelay& Get();

    void Join(MapObject& object);
    void Leave(MapObject& object);
    std::uint64_t Listen(MessageID id);  // subscribes to the message; returns its bit for MapObject::messages

private:
    void Pass(const IGameMessage& message);

    std::vector<MapObject*> objects;  // null where an object left while a message was being passed on
    std::uint64_t heard = 0;          // one bit for each MessageID that the relay receives
    int passing = 0;                  // how many messages are being passed on now: one can cause another
    std::vector<engine::Subscription> subscriptions;
};

}  // namespace game
