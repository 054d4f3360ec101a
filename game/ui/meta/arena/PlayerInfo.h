#pragma once

#include "engine/base/Archive.h"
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

// Somebody who fights: his face, name and rating, and whatever else of him the template has room for.
class PlayerInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void UpdateInfo(const PlayerData& playerData);

private:
    engine::Ref<engine::Image> avatar, league;
    engine::Ref<engine::Text> nameText, clanText, ratingText;
    engine::Ref<framework::Rows> cards;
};

}  // namespace game
