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

// Describes one of the opponents: avatar, name and rating, and everything else that the template has a place for.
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
