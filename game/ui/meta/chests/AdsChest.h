#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace framework {
class Rows;
}

namespace game {
class AdsLoadButton;

// The free chest for players who have watched enough ads. Subscribers needn't watch any.
class AdsChest : public MetaChest {
public:
    AdsChest() : MetaChest(ArenaChestCycle::Ads) {}

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

protected:
    std::int64_t TimeOpen() const override;

private:
    int shown = -1;
    engine::Ref<framework::Rows> contentCountsAds;
    engine::Ref<AdsLoadButton> addAdsButton;  // while only ads are missing, it covers the button that opens the chest
};

}  // namespace game
