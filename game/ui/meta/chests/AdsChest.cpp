/*
 * Extends MetaChest with marks for the watched ads and a button to watch another. Describe,
 * OnStart and OnUpdate call the base first and then add their part. OnUpdate sets the visibility
 * on each call but rebuilds the marks only when the number of missing ads has changed. Subscribers
 * see neither marks nor button.
 */
#include "game/ui/meta/chests/AdsChest.h"

#include <utility>

#include "engine/objects/Pick.h"
#include "framework/uikit/Rows.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/ui/meta/AdsLoadButton.h"
#include "game/ui/meta/houses/LevelMark.h"

namespace game {

void AdsChest::Describe(engine::Archive& archive) {
    MetaChest::Describe(archive);
    archive.Needs("Watched", contentCountsAds).Needs("Watch", addAdsButton);
}

std::int64_t AdsChest::TimeOpen() const { return P::Get().config->Data.TimeAdsChest; }

void AdsChest::OnStart() {
    MetaChest::OnStart();
    addAdsButton->OnClick.Connect(this, [] { AdsManager::Get().ShowReward({}, {}, {}, "ads_chest"); });
}

void AdsChest::OnUpdate() {
    MetaChest::OnUpdate();
    const bool isSubscribed = ShopUtil::Get().Subscribed();
    const int missing = FreeChests::AdsMissing();
    const bool isFull = FreeChests::TimeLeft(ArenaChestCycle::Ads) == 0;
    addAdsButton->Owner()->SetActive(isFull && missing > 0 && !isSubscribed);
    contentCountsAds->Owner()->SetActive(!isSubscribed);
    if (std::exchange(shown, missing) == missing)
        return;
    const auto all = static_cast<std::size_t>(P::Get().config->Data.CountWatchedAds);
    // One mark for each ad, the watched ones first: with 5 ads and 2 missing, three are true and
    // two false. `missing` has to lie between 0 and the total, or the range would leave the
    // vector.
    std::vector<bool> films(all, true);
    std::fill(films.end() - missing, films.end(), false);
    contentCountsAds->Show<LevelMark>(std::move(films));
}

}  // namespace game
