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

class UnitCard : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const Deck::Unit& deckUnit);

    // Shows the cards in a line. If a large deck needs more room, each card covers a part of the previous one, like
    // cards in a hand.
    static void ShowDeck(framework::Rows& line, const Deck& deck);

private:
    engine::Ref<engine::Image> ageImage, unitImage, backgroundImage;
    engine::Ref<engine::Text> levelText;
};

}  // namespace game
