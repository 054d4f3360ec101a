/*
 * Hands each game message to the joined map objects that have its bit in their mask. Listen
 * subscribes to the broker at the first request for an id; later requests only get the bit. Pass
 * goes through the list by index, because a receiver may make objects join or leave meanwhile.
 */
#include "game/units/MessageRelay.h"

#include <algorithm>

#include "engine/base/Singles.h"
#include "engine/core/Broker.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

// Ids must lie between 0 and 63; a larger shift is undefined.
std::uint64_t Bit(int id) { return std::uint64_t{1} << id; }

}  // namespace

MessageRelay& MessageRelay::Get() { return engine::Singles::Now().Of<MessageRelay>(); }

void MessageRelay::Join(MapObject& object) { objects.push_back(&object); }

void MessageRelay::Leave(MapObject& object) {
    const auto at = std::ranges::find(objects, &object);
    if (at == objects.end())
        return;
    // Erasing during a pass would shift the later objects, and the running loop would miss one.
    if (passing > 0)
        *at = nullptr;
    else
        objects.erase(at);
}

std::uint64_t MessageRelay::Listen(MessageID id) {
    const std::uint64_t bit = Bit(static_cast<int>(id));
    if (heard & bit)
        return bit;
    heard |= bit;
    subscriptions.push_back(engine::Broker::Get().Subscribe(
        id, [this](const engine::Message& message) { Pass(static_cast<const IGameMessage&>(message)); }));
    return bit;
}

void MessageRelay::Pass(const IGameMessage& message) {
    struct Passing {
        explicit Passing(MessageRelay& relay) : relay(relay) { ++relay.passing; }
        ~Passing() {
            if (--relay.passing == 0)
                std::erase(relay.objects, nullptr);
        }
        MessageRelay& relay;
    } guard(*this);

    const std::uint64_t bit = Bit(message.Id());
    // The count is fixed first, so objects that join during the pass don't get this message.
    for (std::size_t i = 0, count = objects.size(); i < count; ++i)
        if (objects[i] && objects[i]->messages & bit)
            objects[i]->MessagesReceiver(message);
}

}  // namespace game
