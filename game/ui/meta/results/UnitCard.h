#pragma once

#include "engine/objects/Component.h"
#include "game/players/Deck.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// A card of a player's deck, small.
class UnitCard : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const Deck::Unit& deckUnit);

private:
    engine::Ref<engine::Image> ageImage, unitImage, backgroundImage;
    engine::Ref<engine::Text> levelText;
};

}  // namespace game
