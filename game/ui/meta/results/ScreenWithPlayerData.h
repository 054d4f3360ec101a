#pragma once

#include "game/ui/meta/results/ResultScreen.h"

namespace game {
class PlayerData;
class ResultPlayer;
enum class GameOverStatus;

// The results of a battle in the arena: both opponents and their cards.
class ScreenWithPlayerData : public ResultScreen {
public:
    void Describe(engine::Archive& archive) override;
    void ShowScreen(GameOverState state, GameOverStatus status, bool isRatingGame, const PlayerData* left,
                    const PlayerData* right);

    // Counts a battle. False from the fifth one on; a day later, the count starts again. The game doesn't use this
    // limit.
    bool CheckBattlesPvp();

    engine::Ref<engine::Object> castle, ruin;  // shown if there are no rewards

private:
    engine::Task<> AwaitBattles();

    engine::Ref<ResultPlayer> leftPlayerContainer, rightPlayerContainer;
    engine::Ref<engine::Object> ratingContainer, blockBattlesLeft;
    engine::Ref<engine::Text> loseText, topNameBattlesLeft, battlesLeftInPvp;
};

}  // namespace game
