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

class ResultPlayer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    // player: null hides this view. delta: how much his rating has changed.
    void Show(const PlayerData* player, bool isRatingGame, int delta);

    engine::Color winRatingColor, loseRatingColor;

private:
    engine::Ref<engine::Image> avatar;
    engine::Ref<engine::Text> name, clan, rating, gain;
    engine::Ref<engine::Object> ratingContainer;
    engine::Ref<framework::Rows> cards;
};

}  // namespace game
