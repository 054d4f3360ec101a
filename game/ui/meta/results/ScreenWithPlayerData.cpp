#include "game/ui/meta/results/ScreenWithPlayerData.h"

#include "engine/objects/Pick.h"
#include "game/flow/ArenaResult.h"
#include "game/ui/meta/results/ResultPlayer.h"

namespace game {

void ScreenWithPlayerData::Describe(engine::Archive& archive) {
    ResultScreen::Describe(archive);
    archive.Needs("Left", leftPlayerContainer).Needs("Right", rightPlayerContainer).Needs("Versus", ratingContainer);
}

void ScreenWithPlayerData::ShowScreen(GameOverState state, bool isRatingGame, const PlayerData* left,
                                      const PlayerData* right) {
    ShowRibbon(state);
    ratingContainer->SetActive(isRatingGame && left && right);
    leftPlayerContainer->Show(left, isRatingGame, ArenaResult::Get().ratingPlayerDelta);
    rightPlayerContainer->Show(right, isRatingGame, ArenaResult::Get().ratingEnemyDelta);
}

}  // namespace game
