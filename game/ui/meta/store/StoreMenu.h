#pragma once

#include <array>

#include "engine/objects/Component.h"
#include "game/goods/shop/IStoreScreen.h"

namespace engine {
class Toggle;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {

class StoreMenu : public engine::Component, public IStoreScreen {
public:
    // If `part` belongs to the shop's window, these three only change the page; otherwise they open the shop.
    // MoveToGoldTab also says which currency is missing.
    static void ShowChestsFor(const engine::Component& part);
    static void ShowPacksFor(const engine::Component& part, CurrencyType type);
    static void MoveToGoldTab(const engine::Component& part, CurrencyType type);

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void BeginWith(Page page, CurrencyType type) override;

    using IStoreScreen::OpenStore;
    static void OpenStore(bool defaultPage);  // true: the page of units; false: the page that the player saw last

    Page CurrentPage = Page::Units;
    void SelectTab(Page page);
    void ScrollToCurrencyType(CurrencyType type);

private:
    struct PageData {
        engine::Ref<engine::Toggle> button;
        engine::Ref<engine::Object> tab;
    };

    void ShowPage();

    CurrencyType currencyShownFirst = CurrencyType::Gold;
    std::array<PageData, 6> pages;  // indexed by Page
    engine::Ref<engine::Object> timerUpdSlots;
    engine::Ref<framework::Rows> units, towers, storePacks;
    engine::Ref<engine::Object> hint;  // shown if there is room beside the towers
};

}  // namespace game
