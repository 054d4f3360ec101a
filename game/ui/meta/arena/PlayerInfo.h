/*
 * Declares the panel for one player's data. It keeps references to its own widgets but not to the
 * PlayerData, so a change of the data needs a new call of UpdateInfo.
 */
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
