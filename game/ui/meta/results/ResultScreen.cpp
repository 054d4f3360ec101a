/*
 * Holds what both kinds of result screen share: the win and lose halves, their ribbons and the
 * reward block. A derived screen calls ShowRibbon, which activates the screen and exactly one
 * half; a tie uses the lose half with another title.
 */
#include "game/ui/meta/results/ResultScreen.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "game/battle/BattleManager.h"
#include "game/ui/meta/store/rewards/RewardBlock.h"

namespace game {

void ResultScreen::Describe(engine::Archive& archive) {
    archive.Needs("Win", winContainer).Needs("Lose", loseContainer).Needs("Win/Rays", rays);
    archive.Needs("Win/Ribbon", winRibbon).Needs("Lose/Ribbon", loseRibbon).Needs("Lose/Ribbon/Title", loseTitle);
    archive.Needs("RewardBlock", rewardBlock);
}

void ResultScreen::ShowRibbon(GameOverState state) {
    constexpr float above = 200;
    const bool isWin = state == GameOverState::Win;
    Owner()->SetActive(true);
    winContainer->SetActive(isWin);
    loseContainer->SetActive(!isWin);
    loseTitle->text = engine::TextTable::Get().Find(state == GameOverState::Tie ? "DRAW" : "DEFEAT");

    engine::UiRect* ribbon = isWin ? winRibbon.Get() : loseRibbon.Get();
    // The resting place must be read before the ribbon is raised, because the animation has to
    // bring it back there.
    const engine::Vec2 place = ribbon->position;
    ribbon->position.y += above;
    engine::Animate(ribbon, &engine::UiRect::position, place, 0.3f).With(engine::Ease::OutBack);
    engine::TurnBy(rays.Get(), 360, 40).With(engine::Ease::Linear).Repeat(-1);
}

}  // namespace game
