/*
 * A subscriber opens this chest like any other MetaChest, while for the rest the button is
 * labelled for the store and a tap leads to its subscription page.
 */
#include "game/ui/meta/chests/SubscriptionChest.h"

#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

std::int64_t SubscriptionChest::TimeOpen() const { return P::Get().config->Data.TimeSubChest; }

void SubscriptionChest::OnUpdate() {
    MetaChest::OnUpdate();
    // Asked anew on each update, so a new subscription counts without a reopened menu.
    if (!ShopUtil::Get().Subscribed())
        ShowButton("STORE_FOR_KNIGHTS", false);
}

void SubscriptionChest::ClickSelect() {
    if (ShopUtil::Get().Subscribed())
        MetaChest::ClickSelect();
    else
        engine::Above<StoreMenu>(*this).SelectTab(StoreMenu::Page::Subscription);
}

}  // namespace game
