#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class UiRect;
}  // namespace engine

namespace game {
class CardDeckUnit;
class ModelSpawnMapObject;
class PriceButtonView;

// The selected card, raised above the others. The buttons for what the player can do with it unfold below.
class CardDeckUnitState : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Raise(const ModelSpawnMapObject& unit, engine::Vec3 place);
    void Unfold(bool canSelect, bool canRemove);
    void Fold();
    void FlyTo(engine::Vec3 place, std::function<void()> then);

    const engine::UiRect& Face() const;  // the card without its buttons

    // A card that can be removed from the deck moves to this x position, so that its buttons don't cover the deck.
    float besideDeck = 0;

    engine::Event<> onClose;                     // the card was tapped again
    engine::Event<> onInfo, onSelect, onRemove;  // onSelect puts the card into the deck, onRemove takes it out

private:
    const ModelSpawnMapObject* unit = nullptr;
    engine::Ref<CardDeckUnit> card;
    engine::Ref<engine::UiRect> selectState, buttonsContainer;
    engine::Ref<engine::Button> face, updateButton, getButton, viewInfoButton, selectButton, removeButton;
    engine::Ref<PriceButtonView> updatePrice, getPrice;
};

}  // namespace game
