/*
 * One entry of the battle history. Show overwrites the texts, the colour and both players, so a
 * row can be filled again with another battle.
 */
#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {
class BattleData;
class PlayerInfo;

class BattleInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const BattleData& battle);

    engine::Color deltaRatingWinColor, deltaRatingLoseColor;

private:
    engine::Ref<PlayerInfo> player, enemy;
    engine::Ref<engine::Text> deltaRating, dateText;
};

}  // namespace game
