/*
 * Shows the result of a battle outside the arena, with animated heroes for a win and the castle or
 * its ruin otherwise. ShowScreen fills the texts of both halves and leaves it to ShowRibbon to
 * activate the right one. MakeRoomForRewards then clears the middle of the lose half if there is
 * something to hand out.
 */
#include "game/ui/meta/results/ScreenWithSpine.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Skeleton.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "game/battle/BattleManager.h"

namespace game {

// The tie is checked first, so it hides the status, even a destroyed castle.
static const char* WhyLost(GameOverState state, GameOverStatus status) {
    if (state == GameOverState::Tie)
        return "NOBODY_HAS_WON";
    return status == GameOverStatus::CastleDestroyed ? "YOUR_CASTLE_FELL"
           : status == GameOverStatus::GoalFailed    ? "THE_GOAL_WAS_MISSED"
           : status == GameOverStatus::LongPause     ? "YOU_STAYED_AWAY"
                                                     : "THE_BATTLE_IS_LOST";
}

void ScreenWithSpine::Describe(engine::Archive& archive) {
    ResultScreen::Describe(archive);
    archive.Needs("Win/Text", winDescText).Needs("Lose/Level", loseLevelText).Needs("Lose/Title", loseText);
    archive.Needs("Win/Archer", winSpines[0]).Needs("Win/Wizard", winSpines[1]).Needs("Win/Hero", winSpines[2]);
    archive.Needs("Lose/Text", loseDescText).Needs("Lose/Ruin", loseSpine);
}

void ScreenWithSpine::ShowScreen(GameOverState state, GameOverStatus status, const std::string& levelDescription) {
    constexpr float untilFallen = 0.8f;  // seconds; nobody reads while the castle is falling
    const engine::TextTable& texts = engine::TextTable::Get();
    winDescText->text = texts.Find("LEVEL_COMPLETE", {levelDescription});
    loseLevelText->text = texts.Find("LONG_LVL", {levelDescription});
    loseText->text = texts.Find(WhyLost(state, status));
    for (engine::Text* text : {loseLevelText.Get(), loseText.Get(), loseDescText.Get()}) {
        // Remembers the text's own alpha while making it invisible, so the fade ends at the
        // designed value rather than at full opacity.
        const float alpha = std::exchange(text->color.a, 0.0f);
        engine::Fade(text, alpha, 0.3f).After(untilFallen);
    }
    ShowRibbon(state);
    for (const auto& hero : winSpines) {
        hero->Play("attack_1", false);
        // Queued rather than played, so that the attack finishes before the endless idle begins.
        hero->Queue("idle_1", true);
    }
    // A missed goal, for example, leaves the castle standing, and so does a tie whatever the
    // status says.
    if (status != GameOverStatus::CastleDestroyed || state == GameOverState::Tie) {
        constexpr float belowRibbon = 0.6f;  // the castle still stands, and it is taller than its ruin
        loseSpine->Play("idle_1", true);
        loseSpine->Owner()->SetLocalScale({belowRibbon, belowRibbon});
    }
}

// Moves the texts relative to where they are, so it must run only once for each showing.
void ScreenWithSpine::MakeRoomForRewards() {
    constexpr float higher = 180;
    loseSpine->Owner()->SetActive(false);
    for (engine::Text* text : {loseLevelText.Get(), loseText.Get(), loseDescText.Get()})
        text->Owner()->Get<engine::UiRect>()->position.y += higher;
}

}  // namespace game
