#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"
#include "game/data/InfoUnit.h"

namespace engine {
class Button;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class CardDecks;
class HouseMenuInfo;

// The barracks and the house of the towers: all cards of one kind, the decks for battles, and a page about the card
// that was tapped.
class UpgradeHouseMenu : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;  // cards that nobody has looked at, or that can be made better

    CategorySpawnObject category = CategorySpawnObject::Units;  // or towers

private:
    using Cards = std::vector<const ModelSpawnMapObject*>;

    Cards AllCards() const;  // the best first
    void ShowMain();
    void ShowDeck();
    void ShowCards();
    void ShowInfo(const ModelSpawnMapObject& unit);
    void TapSlot(std::size_t slot);
    void UseChosen();
    void RemoveChosen();

    engine::Ref<engine::Object> mainBlock, titleText, replaceHint, hint, availableDivider, closeDivider, noUnits;
    engine::Ref<HouseMenuInfo> infoBlock;
    engine::Ref<framework::Rows> decks, slots, filters, available, closed;
    engine::Ref<engine::Button> backBtn;
    Cards availableUnits, closedUnits;
    const ModelSpawnMapObject* selectUnit = nullptr;
    bool isReplacing = false;  // the deck is full, and selectUnit waits for somebody's place
    TypeSelectedIcon currentCategory = TypeSelectedIcon::None;
};

}  // namespace game
