/*
 * Registers the component classes of the results screens with the engine's class registry in a
 * single call, so a new component of this folder has to join the list in RegisterResults.
 */
#include "game/ui/meta/results/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/results/AdReward.h"
#include "game/ui/meta/results/GameOverScene.h"
#include "game/ui/meta/results/ResultPlayer.h"
#include "game/ui/meta/results/ScreenWithPlayerData.h"
#include "game/ui/meta/results/ScreenWithSpine.h"
#include "game/ui/meta/results/ScreenshotImage.h"
#include "game/ui/meta/results/UnitCard.h"

namespace game {

void RegisterResults() {
    engine::Classes::Get()
        .Add<AdReward, GameOverScene, ResultPlayer, ScreenWithPlayerData, ScreenWithSpine, ScreenshotImage, UnitCard>();
}

}  // namespace game
