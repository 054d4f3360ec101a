/*
 * Shows whether a free chest or an ad chest is ready and leads to the chests page. A task started
 * in OnStart asks FreeChests about both, once at the start and then every real second, and
 * UpdateIndicator derives the whole look from the answers, so no earlier state has to be undone.
 */
#include "game/ui/meta/store/ShopIndicator.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/WindowNews.h"
#include "game/goods/chests/FreeChests.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void ShopIndicator::Describe(engine::Archive& archive) {
    archive.Needs("Shine", shineBg).Needs("Normal", normBg).Needs("Film", adsImg).Needs("Bonus", bonusImg);
    archive.Needs("Full", goIndicator).Needs("Full/Amount", countText);
}

void ShopIndicator::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { StoreMenu::ShowChestsFor(*this); });
    Start(Follow());
}

engine::Task<> ShopIndicator::Follow() {
    for (;;) {  // checks again because chests become ready without an event
        UpdateIndicator();
        // Real seconds keep the check going even if game time is slowed or stopped.
        co_await engine::RealSeconds(1);
    }
}

bool ShopIndicator::IsAdsBonus() { return FreeChests::IsReady(ArenaChestCycle::Ads); }
bool ShopIndicator::IsFreeChest() { return FreeChests::IsReady(ArenaChestCycle::Bonus); }

void ShopIndicator::UpdateIndicator() {
    const bool isChest = IsFreeChest();
    // Each ready chest adds one, so the count is 0, 1 or 2. The free chest's picture wins: with
    // both ready the number is 2 and the ad picture is hidden.
    const int count = IsAdsBonus() + isChest;
    adsImg->SetActive(count > 0 && !isChest);
    bonusImg->SetActive(isChest);
    shineBg->SetActive(count > 0);
    normBg->SetActive(count == 0);
    goIndicator->SetActive(count > 0);
    countText->text = std::to_string(count);
    // The pulse rests while a window is open. The scale is set back because a stopped tween would
    // leave the shine at a size between 1 and 1.1.
    if (framework::WindowNews::Get().open > 0) {
        tweenShine.Stop();
        shineBg->SetLocalScale({1, 1});
    } else if (count > 0 && !tweenShine.IsRunning()) {
        tweenShine =
            engine::Scale(shineBg.Get(), {1.1f, 1.1f}, 0.5f).With(engine::Ease::Linear).Repeat(-1, true).RealTime();
    }
}

}  // namespace game
