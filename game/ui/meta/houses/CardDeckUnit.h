#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

// A card of a unit or a tower, or a free slot of the deck.
class CardDeckUnit : public engine::Component {
public:
    struct Card {
        const ModelSpawnMapObject* unit = nullptr;  // none: the slot is free
        bool offersItself = false;                  // a tap swaps it for the card that is on its way into the deck
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Card& card);

private:
    void ShowUnit(const ModelSpawnMapObject& unit);

    engine::Ref<engine::Object> emptyState, unitState, replaceState, newIcon, lock, level;
    engine::Ref<engine::Image> rareBackImg, icon, dear, gradientImg, ageNum, fillImg;
    engine::Ref<engine::Text> nameText, levelText, textCards, metalPrice;
};

}  // namespace game
