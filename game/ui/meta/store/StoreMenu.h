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

// The shop: cards and towers for gold and crystals, both of these, and what is sold for real money only.
class StoreMenu : public engine::Component, public IStoreScreen {
public:
    static void ShowChestsFor(const engine::Component& part);                     // in the same shop, if it is in one
    static void ShowPacksFor(const engine::Component& part, CurrencyType type);   // the same
    static void MoveToGoldTab(const engine::Component& part, CurrencyType type);  // the same, and says what is missing

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void BeginWith(Page page, CurrencyType type) override;

    using IStoreScreen::OpenStore;
    static void OpenStore(bool defaultPage);  // else on the page that was seen last

    Page CurrentPage = Page::Units;
    void SelectTab(Page page);
    void ScrollToCurrencyType(CurrencyType type);

private:
    struct PageData {
        engine::Ref<engine::Toggle> button;
        engine::Ref<engine::Object> tab;
    };

    void ShowPage();

    CurrencyType firstPacks = CurrencyType::Gold;  // to begin with
    std::array<PageData, 6> pages;                 // by Page
    engine::Ref<engine::Object> timerUpdSlots;
    engine::Ref<framework::Rows> units, towers, storePacks;
    engine::Ref<engine::Object> hint;  // where there is room beside the towers
};

}  // namespace game
