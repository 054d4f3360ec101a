#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class CardProgress;
class ModelSpawnMapObject;

// A card of a unit or a tower, or an empty place.
class CardDeckUnit : public engine::Component {
public:
    struct Card {
        const ModelSpawnMapObject* unit = nullptr;  // null: an empty place, or one whose card is selected
        bool offersItself = false;                  // a tap swaps this card for the selected one
        bool isHighlighted = false;                 // the slot is free, and the selected card can go there
        bool isHovered = false;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Card& card);
    const ModelSpawnMapObject* Unit() const { return shown; }

    bool IsBlockDrag = false;  // true while the tutorial needs the card to stay where it is

private:
    void UpdateCardInfo(const ModelSpawnMapObject& unit);

    const ModelSpawnMapObject* shown = nullptr;
    engine::Ref<engine::Object> emptyState, highLightBack, unitState, replaceState, normBackReplace;
    engine::Ref<engine::Object> newIcon, lock, level;
    engine::Ref<engine::Image> rareBackImg, icon, dear, gradientImg, ageNum;
    engine::Ref<engine::Text> nameText, metalPrice;
    engine::Ref<CardProgress> cardProgress;
};

}  // namespace game
