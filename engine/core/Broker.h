#pragma once

#include <cstring>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Message.h"

namespace engine {

// Messages reach those who subscribed to their id, in the order in which they subscribed. All handlers run inside
// Publish.
class Broker {
public:
    static Broker& Get();

    void Publish(const Message& message);

    // The subscription ends with `owner`. Connecting the same method again does nothing. The handler gets only messages
    // of its parameter's type.
    template <class C, class B, class M>
    void Connect(C* owner, auto id, void (B::*call)(const M&)) {
        char bytes[sizeof call];
        std::memcpy(bytes, &call, sizeof call);
        Connect(owner, static_cast<int>(id), std::string_view(bytes, sizeof call),
                [owner, call](const Message& message) {
                    if (const M* expected = dynamic_cast<const M*>(&message))
                        (static_cast<B*>(owner)->*call)(*expected);
                });
    }
    Subscription Subscribe(auto id, std::function<void(const Message&)> call) {
        return channels[static_cast<int>(id)].event.Subscribe(std::move(call));
    }

    Event<const Message&> onPublished;  // raised for every message, after the handlers for its id

private:
    struct Known {
        detail::LifePointer owner;
        std::string call;
    };
    struct Channel {
        Event<const Message&> event;
        std::vector<Known> connected;
    };

    void Connect(const Referable* owner, int id, std::string_view call, std::function<void(const Message&)> handler);

    std::unordered_map<int, Channel> channels;
};

}  // namespace engine
