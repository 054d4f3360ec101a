#pragma once

#include <string>
#include <utility>

#include "framework/arena/LocalPlayer.h"
#include "game/common/Singleton.h"

namespace game {

class LocalPlayerRts : public framework::LocalPlayer, public Singleton<LocalPlayerRts> {
public:
    void UpdateSubscriptionId(std::string productId) { subscriptionId = std::move(productId); }
};

}  // namespace game
