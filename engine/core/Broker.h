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

// Carries the game's messages, inside the call, to those who asked for their id, in the order in which they asked.
class Broker {
public:
    static Broker& Get();

    void Publish(const Message& message);

    // Ends with the owner. The same again does nothing. The handler hears only messages of its own kind.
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

    Event<const Message&> onPublished;  // every message, after those who asked for its id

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
