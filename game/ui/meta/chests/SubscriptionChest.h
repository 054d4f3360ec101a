/*
 * A MetaChest on the Pro cycle that takes its opening time from the config and ties its button to
 * the subscription.
 */
#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace game {

class SubscriptionChest : public MetaChest {
public:
    SubscriptionChest() : MetaChest(ArenaChestCycle::Pro) {}

    void OnUpdate() override;

protected:
    std::int64_t TimeOpen() const override;
    void ClickSelect() override;
};

}  // namespace game
