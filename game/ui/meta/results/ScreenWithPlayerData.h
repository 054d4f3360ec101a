#pragma once

#include "game/ui/meta/results/ResultScreen.h"

namespace game {
class PlayerData;
class ResultPlayer;
enum class GameOverStatus;

// The end of a battle in the arena: who fought, and with which cards.
class ScreenWithPlayerData : public ResultScreen {
public:
    void Describe(engine::Archive& archive) override;
    void ShowScreen(GameOverState state, GameOverStatus status, bool isRatingGame, const PlayerData* left,
                    const PlayerData* right);

    bool CheckBattlesPvp();  // counts one more of the day's few; false: the next ones are still to come

    engine::Ref<engine::Object> castle, ruin;  // where there are no rewards

private:
    engine::Task<> AwaitBattles();

    engine::Ref<ResultPlayer> leftPlayerContainer, rightPlayerContainer;
    engine::Ref<engine::Object> ratingContainer, blockBattlesLeft;
    engine::Ref<engine::Text> loseText, topNameBattlesLeft, battlesLeftInPvp;
};

}  // namespace game
