/*
 * Delivers a message to the handlers of its id and then to onPublished. Connect() keeps a record
 * of owner and method beside each channel's event to recognise repeated connections.
 */
#include "engine/core/Broker.h"

#include <algorithm>

#include "engine/base/Singles.h"

namespace engine {

Broker& Broker::Get() { return Singles::Now().Of<Broker>(); }

void Broker::Publish(const Message& message) {
    if (const auto channel = channels.find(message.Id()); channel != channels.end())
        channel->second.event.Raise(message);
    onPublished.Raise(message);
}

void Broker::Connect(const Referable* owner, int id, std::string_view call,
                     std::function<void(const Message&)> handler) {
    Channel& channel = channels[id];
    // Drops the records of destroyed owners, which would otherwise pile up.
    std::erase_if(channel.connected, [](const Known& known) { return !known.owner.Exists(); });
    const detail::LifePointer life(owner);
    if (std::any_of(channel.connected.begin(), channel.connected.end(),
                    [&](const Known& known) { return known.owner == life && known.call == call; }))
        return;
    // The bytes of the method pointer are copied, because the view refers to a buffer of the
    // caller that ends with the call.
    channel.connected.push_back({life, std::string(call)});
    channel.event.Connect(owner, std::move(handler));
}

}  // namespace engine
