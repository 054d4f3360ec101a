/*
 * Offers bonus gold for watching an ad and closes after either choice. The amount must be stored
 * before OnStart writes it on the window; ShowAd then copies it into the callback, so the reward
 * doesn't depend on the window still being open.
 */
#include "game/ui/meta/results/AdReward.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/marketing/AdsManager.h"
#include "game/ui/meta/AdsLoadButton.h"
#include "game/ui/meta/store/rewards/RewardBlock.h"

namespace game {

using framework::Window;

Window* AdReward::ShowAdReward(std::int64_t bonusGold) {
    auto& offer = Window::Open<AdReward>("store/AdReward");
    offer.adBonusGold = bonusGold;
    return Window::Of(offer);
}

void AdReward::Describe(engine::Archive& archive) {
    archive.Needs("Panel/Amount", adText).Needs("Ad", adsButton).Needs("Cancel", cancel);
}

void AdReward::OnStart() {
    adText->text = "+" + FormatDigits::Format(adBonusGold);
    adsButton->OnClick.Connect(this, &AdReward::ShowAd);
    cancel->onClick.Connect(this, &AdReward::CancelAd);
}

void AdReward::ShowAd() {
    // Only the first tap gets through. The flag is not reset, so one window asks for one ad.
    if (std::exchange(isStartShowAds, true))
        return;
    // The window may be gone by the time the ad answers, so each way out checks the reference
    // before closing.
    const auto leave = [self = engine::Ref(this)] {
        if (self)
            self->CancelAd();
    };
    AdsManager::Get().ShowReward(
        [gold = adBonusGold, leave](auto&) {
            OfferRewards::Get().Give({{Reward::Gold, 0, gold}});
            MetaMoneyController::Get().FlyCoins(gold);
            // The offer closes before the reward is shown.
            leave();
            RewardBlock::ShowRewards(
                {{engine::TextTable::Get().Find("BONUS"), FormatDigits::Format(gold), "sprites/store/gold_1"}});
        },
        leave, [leave](auto...) { leave(); }, "gold_for_win");
}

void AdReward::CancelAd() { Window::Of(*this)->Close(); }

}  // namespace game
