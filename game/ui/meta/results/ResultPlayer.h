#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class PlayerData;

// One of the two who fought, on the result's screen.
class ResultPlayer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    // none: nothing is known of him. delta: what his rating has won or lost.
    void Show(const PlayerData* player, bool isRatingGame, int delta);

    engine::Color winRatingColor, loseRatingColor;  // the player's own catches the eye

private:
    engine::Ref<engine::Image> avatar;
    engine::Ref<engine::Text> name, clan, rating, gain;
    engine::Ref<engine::Object> ratingContainer;
    engine::Ref<framework::Rows> cards;
};

}  // namespace game
