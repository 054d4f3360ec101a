#pragma once

#include "engine/objects/Component.h"
#include "game/players/Deck.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {

// A card of a player's deck, small.
class UnitCard : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const Deck::Unit& deckUnit);

    // In a line. Where a large deck has no room, each card covers a part of the one before, as in a player's hand.
    static void ShowDeck(framework::Rows& line, const Deck& deck);

private:
    engine::Ref<engine::Image> ageImage, unitImage, backgroundImage;
    engine::Ref<engine::Text> levelText;
};

}  // namespace game
