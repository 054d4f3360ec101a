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

// One of the two opponents on the results screen.
class ResultPlayer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    // player: null if nothing is known about him. delta: how much his rating has changed.
    void Show(const PlayerData* player, bool isRatingGame, int delta);

    engine::Color winRatingColor, loseRatingColor;  // colors for a rating that has changed

private:
    engine::Ref<engine::Image> avatar;
    engine::Ref<engine::Text> name, clan, rating, gain;
    engine::Ref<engine::Object> ratingContainer;
    engine::Ref<framework::Rows> cards;
};

}  // namespace game
