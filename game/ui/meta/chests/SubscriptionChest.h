#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace game {

// The free chest for subscribers. For other players, its button opens the page that describes the subscription.
class SubscriptionChest : public MetaChest {
public:
    SubscriptionChest() : MetaChest(ArenaChestCycle::Pro) {}

    void OnUpdate() override;

protected:
    std::int64_t TimeOpen() const override;
    void ClickSelect() override;
};

}  // namespace game
