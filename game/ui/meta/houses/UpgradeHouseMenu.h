#pragma once

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"
#include "game/data/InfoUnit.h"

namespace engine {
class Button;
}

namespace game {
class CardList;
class HouseMenuInfo;
class SelectCardMsg;

// The barracks and the house of the towers: all cards of one kind with the decks for battles, and a page about one
// card.
class UpgradeHouseMenu : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;  // cards that nobody has looked at, or that can be made better

    CategorySpawnObject category = CategorySpawnObject::Units;  // or towers
    TypeSelectedIcon squad = TypeSelectedIcon::None;            // to begin with

private:
    void ShowMain();
    void ShowInfo(const SelectCardMsg& message);

    engine::Ref<CardList> cardList;
    engine::Ref<engine::Object> mainBlock, titleText;
    engine::Ref<HouseMenuInfo> infoBlock;
    engine::Ref<engine::Button> backBtn;
};

}  // namespace game
