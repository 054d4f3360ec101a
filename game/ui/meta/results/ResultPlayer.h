#pragma once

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
    void Show(const PlayerData* player, bool isRatingGame);  // none: nothing is known of him

private:
    engine::Ref<engine::Image> avatar;
    engine::Ref<engine::Text> name, clan, rating;
    engine::Ref<engine::Object> ratingContainer;
    engine::Ref<framework::Rows> cards;
};

}  // namespace game
