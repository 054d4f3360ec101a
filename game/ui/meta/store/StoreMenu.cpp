/*
 * Runs the shop's window: six pages with a toggle each, of which one is active. The static
 * functions either change the page of the shop around the caller or open a new one, where
 * BeginWith stores the wish and OnStart carries it out. Page changes go through SelectTab, which
 * also remembers the page for the next visit, and ShowPage then fills the lists from CardsForSale
 * or the config.
 */
#include "game/ui/meta/store/StoreMenu.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/canvas/Canvas.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/lists/BaseInfiniteController.h"
#include "game/common/P.h"
#include "game/common/Singleton.h"
#include "game/data/Config.h"
#include "game/goods/shop/CardsForSale.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AnalyticManager.h"
#include "game/ui/meta/store/StorePack.h"
#include "game/ui/meta/store/StoreSlot.h"

namespace game {

namespace {

// Lives outside the window, so the last page outlasts it. Before any visit it is Units.
struct LastPage : Singleton<LastPage> {
    StoreMenu::Page page = StoreMenu::Page::Units;
};

}  // namespace

void StoreMenu::OpenStore(bool defaultPage) {
    OpenStore(defaultPage ? Page::Units : LastPage::Get().page, CurrencyType::Gold);
}

// Only stores the values. It must be called before OnStart, which reads them.
void StoreMenu::BeginWith(Page page, CurrencyType type) {
    CurrentPage = page;
    currencyShownFirst = type;
}

void StoreMenu::ShowChestsFor(const engine::Component& part) {
    if (auto* store = part.Owner()->GetAbove<StoreMenu>())
        store->SelectTab(Page::Chests);
    else
        OpenStore(Page::Chests, CurrencyType::Gold);
}

void StoreMenu::ShowPacksFor(const engine::Component& part, CurrencyType type) {
    if (auto* store = part.Owner()->GetAbove<StoreMenu>()) {
        // The page comes first, because ScrollToCurrencyType does nothing on another page.
        store->SelectTab(Page::Currency);
        store->ScrollToCurrencyType(type);
    } else {
        OpenStore(Page::Currency, type);
    }
}

void StoreMenu::MoveToGoldTab(const engine::Component& part, CurrencyType type) {
    framework::ShowToast(framework::NotificationType::Information,
                         type == CurrencyType::Gold ? "META_ALERT_NOT_ENOUGH_GOLD" : "META_ALERT_NOT_ENOUGH_CRYSTALS");
    ShowPacksFor(part, type);
}

// Lists the gold packs and then the crystal packs, in the config's order within each currency.
// Both the rows and the scrolling use this list, so an index in it is also the index of a row.
static std::vector<StorePack::Pack> Packs() {
    std::vector<StorePack::Pack> packs;
    for (const CurrencyType type : {CurrencyType::Gold, CurrencyType::Crystal}) {
        int place = 0;
        double firstWorth = 0;
        for (const StoreItem& item : P::Get().config->Collections.StoreItems) {
            StorePack::Pack pack{type, &item, place + 1};
            // An item with a shop id that has no product can't be sold, because its price is unknown.
            const bool isSold = pack.IsReal() || item.IdShopItem == 0;
            // Packs with a real product sell crystals, and the others sell gold, so an item
            // appears under one currency at most.
            if (!isSold || pack.IsReal() != (type == CurrencyType::Crystal))
                continue;
            // Skipped items take no place, so the places in each currency run from 1 without gaps.
            ++place;
            if (firstWorth == 0)
                firstWorth = pack.Worth();
            // The bonus compares the worth with the first pack of the same currency. If the first
            // is worth 50 and this one 60, it is (60 / 50 - 1) * 100 = 20; the first itself gets
            // 0.
            pack.bonus = static_cast<int>(std::lround((pack.Worth() / firstWorth - 1) * 100));
            packs.push_back(pack);
        }
    }
    return packs;
}

void StoreMenu::Describe(engine::Archive& archive) {
    for (std::size_t i = 0; i < pages.size(); ++i) {
        // The paths come from the names of the enum, so a Page value and its objects in the layout
        // must be renamed together.
        const std::string name = engine::NameOf(static_cast<Page>(i));
        archive.Needs("Tabs/" + name, pages[i].button).Needs("Pages/" + name, pages[i].tab);
    }
    archive("defaultPage", CurrentPage).Needs("Timer", timerUpdSlots);
    archive.Needs("Pages/Units/Content", units).Needs("Pages/Towers/Content", towers);
    archive.Needs("Pages/Currency/Content", storePacks);
    archive.Finds("Hint", hint);
}

void StoreMenu::OnStart() {
    AnalyticManager::Get().SendShopOpened();
    ShopUtil::Get().UpdatePurchaseItemsPrices();  // the phone's store may not have been reachable when the game started
    for (std::size_t i = 0; i < pages.size(); ++i)
        pages[i].button->onChanged.Connect(this, [this, i](bool on) {
            if (on)
                SelectTab(static_cast<Page>(i));
        });
    // Newly drawn cards replace the rows while the shop is open.
    CardsForSale::Get().onDrawn.Connect(this, &StoreMenu::ShowPage);
    SelectTab(CurrentPage);
    // Has to follow SelectTab, which fills the list to be scrolled.
    ScrollToCurrencyType(currencyShownFirst);
}

void StoreMenu::SelectTab(Page page) {
    CurrentPage = LastPage::Get().page = page;
    for (std::size_t i = 0; i < pages.size(); ++i)
        pages[i].tab->SetActive(i == static_cast<std::size_t>(page));
    // The toggle is set here too, because a page can also be chosen from code, as ShowPacksFor
    // does, without a press on the tab.
    pages[static_cast<std::size_t>(page)].button->SetOn(true, false);
    timerUpdSlots->SetActive(page == Page::Units || page == Page::Towers);
    ShowPage();
}

// The page is laid out first, because its list creates only the rows that are in view.
void StoreMenu::ShowPage() {
    // Without this step, the lists of a page that was just switched on could measure their view by
    // an outdated size.
    engine::Canvas::UpdateAll();
    const std::vector<CardsForSale::Slot>& forTowers = CardsForSale::Get().Towers();
    if (CurrentPage == Page::Units)
        units->Show<StoreSlot>(CardsForSale::Get().Units());
    if (CurrentPage == Page::Towers)
        towers->Show<StoreSlot>(forTowers);
    if (CurrentPage == Page::Currency)
        storePacks->Show<StorePack>(Packs());
    // The hint shares the room with the towers, so it gives way once there are 3 or more.
    constexpr std::size_t mostBesideHint = 2;
    if (hint)
        hint->SetActive(forTowers.size() <= mostBesideHint);
}

void StoreMenu::ScrollToCurrencyType(CurrencyType type) {
    if (CurrentPage != Page::Currency)
        return;
    const std::vector<StorePack::Pack> packs = Packs();
    // With 4 gold packs, Gold gives index 0 and Crystal gives index 4. If nothing of this currency
    // is sold, the list stays where it is.
    const auto first = std::ranges::find(packs, type, &StorePack::Pack::type);
    if (first != packs.end())
        engine::Above<framework::BaseInfiniteController>(*storePacks)
            .ToIndex(static_cast<int>(first - packs.begin()), false);
}

}  // namespace game
