#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace framework {
class Rows;
}

namespace game {
class AdsLoadButton;

// For whoever has watched enough films, wherever in the game. Subscribers need none.
class AdsChest : public MetaChest {
public:
    AdsChest() : MetaChest(ArenaChestCycle::Ads) {}

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

protected:
    std::int64_t TimeOpen() const override;

private:
    int shown = -1;  // films that are missing
    engine::Ref<framework::Rows> contentCountsAds;
    engine::Ref<AdsLoadButton> addAdsButton;  // in place of the one that opens it
};

}  // namespace game
