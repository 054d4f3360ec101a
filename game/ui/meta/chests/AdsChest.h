#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace framework {
class Rows;
}

namespace game {
class AdsLoadButton;

// The free chest for players who have watched enough ads, anywhere in the game. Subscribers needn't watch any.
class AdsChest : public MetaChest {
public:
    AdsChest() : MetaChest(ArenaChestCycle::Ads) {}

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

protected:
    std::int64_t TimeOpen() const override;

private:
    int shown = -1;  // the number of ads that the player still has to watch, as last shown
    engine::Ref<framework::Rows> contentCountsAds;
    engine::Ref<AdsLoadButton> addAdsButton;  // shown in place of the button that opens the chest
};

}  // namespace game
