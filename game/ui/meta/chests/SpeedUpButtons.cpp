/*
 * Offers ways to shorten the wait for the chest at place, which the owner has to set. Crystals
 * finish it through MenuChests::OpenNow, while an ad or a subscription takes off some time through
 * ChestSpeedUps::Use. OnUpdate keeps the price, the pause and the count current, and OnSpeedUp
 * tells the owner that the player has made his choice.
 */
#include "game/ui/meta/chests/SpeedUpButtons.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/goods/CurrencyController.h"
#include "game/goods/chests/ChestSpeedUps.h"
#include "game/goods/chests/MenuChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/ui/meta/AdsLoadButton.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void SpeedUpButtons::Describe(engine::Archive& archive) {
    archive.Needs("Ads", AdsButton).Needs("Ads", backAdsButton).Needs("Ads/Title", textAdsTime);
    archive.Needs("Ads/Amount", textAdsCount).Needs("Sub", SubButton).Needs("Sub", backSubButton);
    archive.Needs("Sub/Title", textSub).Needs("Crystals", crystals).Needs("Crystals/Price/Amount", priceSpeedUp);
}

void SpeedUpButtons::OnStart() {
    // The sprite of the ad button serves the subscriber's button as well, since OnUpdate gives
    // both the same one.
    spriteAdsButton = backAdsButton->sprite;
    spriteLockAds = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/kit/tab");
    const bool isSubscribed = ShopUtil::Get().Subscribed();
    // Exactly one of these two buttons is active.
    AdsButton->Owner()->SetActive(!isSubscribed);
    SubButton->Owner()->SetActive(isSubscribed);
    AdsButton->OnClick.Connect(this, &SpeedUpButtons::SpeedUpAds);
    SubButton->onClick.Connect(this, &SpeedUpButtons::SpeedUpSub);
    crystals->onClick.Connect(this, &SpeedUpButtons::SpeedUp);
}

void SpeedUpButtons::OnUpdate() {
    // Once the chest isn't opening any more, there is nothing to price, so the texts stay as they
    // were.
    if (place < 0 || MenuChests::Opening() != place)
        return;
    const std::int64_t pause = ChestSpeedUps::PauseLeft();
    // During a pause the buttons count it down; otherwise they tell what a use brings, so 300
    // seconds read as 5 minutes.
    const std::string time = pause > 0 ? P::Get().FormatTime(pause, true)
                                       : engine::TextTable::Get().Find("MINUTES_LESS", {ChestSpeedUps::Seconds() / 60});
    for (const auto& back : {backAdsButton, backSubButton})
        back->sprite = pause > 0 ? spriteLockAds : spriteAdsButton;
    for (const auto& text : {textAdsTime, textSub})
        text->text = time;
    textAdsCount->text = std::to_string(ChestSpeedUps::Used()) + "/" + std::to_string(ChestSpeedUps::Most());
    priceSpeedUp->text = FormatDigits::Format(MenuChests::OpenNow(place).prices.front().amount);
}

void SpeedUpButtons::SpeedUp() {
    if (place < 0 || MenuChests::Opening() != place)
        return;
    // The price is asked for again at the tap. The list of prices must not be empty, because
    // front() doesn't check.
    const Price price = MenuChests::OpenNow(place).prices.front();
    // Too few crystals: the player is led to the shop, and the event is raised although nothing
    // was sped up, so that the owner can react.
    if (price.Missing() > 0) {
        StoreMenu::MoveToGoldTab(*this, CurrencyType::Crystal);
        return OnSpeedUp.Raise();
    }
    // The action keeps a copy of the place and a reference that it checks, since this component
    // may be gone when the player confirms. The purchase doesn't depend on it, only the event
    // does.
    TopUiAlerts::Get()->ShowConfirmCrystalAlert(static_cast<int>(price.amount.ToLong()),
                                                [chest = place, self = engine::Ref(this)] {
                                                    // the chest may have become ready in the meantime
                                                    if (MenuChests::Opening() == chest)
                                                        MenuChests::OpenNow(chest).Buy();
                                                    if (self)
                                                        self->OnSpeedUp.Raise();
                                                });
}

void SpeedUpButtons::SpeedUpAds() {
    // During a pause OnUpdate changes only the look of the button, so the tap itself has to be
    // refused here.
    if (place < 0 || ChestSpeedUps::PauseLeft() > 0)
        return;
    AdsManager::Get().ShowReward(
        // the player has earned the speed-up, even if he has closed the window
        [chest = place, self = engine::Ref(this)](auto&) {
            ChestSpeedUps::Use(chest);
            if (self)
                self->OnSpeedUp.Raise();
        },
        {}, {}, "speed_up_chest");
}

// The same speed-up as for an ad, but at once, so the event can be raised directly.
void SpeedUpButtons::SpeedUpSub() {
    if (place < 0 || ChestSpeedUps::PauseLeft() > 0)
        return;
    ChestSpeedUps::Use(place);
    OnSpeedUp.Raise();
}

}  // namespace game
