#pragma once

#include <string>

namespace framework {

// What the game's server knows of the local player, and shows to others. The game derives its own, which fills it.
class LocalPlayer {
public:
    const std::string& SubscriptionId() const { return subscriptionId; }  // its product; empty: he has none
    bool HasSubscription() const { return !subscriptionId.empty(); }

protected:
    std::string subscriptionId;  // not saved: the phone's store tells it at each start
};

}  // namespace framework
