/*
 * Shows the result of an arena battle with both players side by side, and keeps a saved count of
 * battles with a daily limit. ShowScreen lets the base class choose the win or lose half, then
 * adds a hint and hands each side to a ResultPlayer. The limit rests on two saved values, a count
 * and an end time, which CheckBattlesPvp writes and AwaitBattles watches.
 */
#include "game/ui/meta/results/ScreenWithPlayerData.h"

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/motion/Skeleton.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleManager.h"
#include "game/common/P.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/results/ResultPlayer.h"

namespace game {

// The first three statuses decide regardless of the state. The advice about stronger cards needs a
// real defeat, so a tie with a destroyed castle doesn't get it.
static const char* HintOf(GameOverState state, GameOverStatus status) {
    if (status == GameOverStatus::Disconnected)
        return "YOU_DISCONNECTED";
    if (status == GameOverStatus::PausePvP)
        return "YOU_PUT_THE_GAME_AWAY";
    if (status == GameOverStatus::LongPause)
        return "YOU_STAYED_AWAY";
    const bool hasFallen = status == GameOverStatus::CastleDestroyed || status == GameOverStatus::GoalFailed;
    return state == GameOverState::Lose && hasFallen ? "STRONGER_CARDS_WILL_TURN_THE" : "";
}

void ScreenWithPlayerData::Describe(engine::Archive& archive) {
    ResultScreen::Describe(archive);
    archive.Needs("Win/Castle", castle)
        .Needs("Lose/Ruin", ruin)
        .Needs("Lose/Text", loseText)
        .Needs("Left", leftPlayerContainer)
        .Needs("Right", rightPlayerContainer)
        .Needs("Versus", ratingContainer);
    archive.Needs("BattlesLeft", blockBattlesLeft).Needs("BattlesLeft/Title", topNameBattlesLeft);
    archive.Needs("BattlesLeft/Amount", battlesLeftInPvp);
}

void ScreenWithPlayerData::ShowScreen(GameOverState state, GameOverStatus status, bool isRatingGame,
                                      const PlayerData* left, const PlayerData* right) {
    ShowRibbon(state);
    if (state == GameOverState::Tie) {
        constexpr float belowCards = 0.75f;  // after a tie the castle still stands, and it is taller than its ruin
        ruin->Get<engine::Skeleton>()->Play("idle_1", true);
        ruin->SetLocalScale({belowCards, belowCards});
    }
    loseText->text = engine::TextTable::Get().Find(HintOf(state, status), {}, engine::LetterCase::FirstUpper);
    ratingContainer->SetActive(isRatingGame && left && right);
    // The delta is read inside the lambda, so a rating change that is annulled later appears with
    // its new value when onAnnulled runs this again.
    const auto showLeft = [this, left, isRatingGame] {
        leftPlayerContainer->Show(left, isRatingGame, ArenaResult::Get().ratingPlayerDelta);
    };
    showLeft();
    ArenaResult::Get().onAnnulled.Connect(this, showLeft);
    rightPlayerContainer->Show(right, isRatingGame, ArenaResult::Get().ratingEnemyDelta);
}

static constexpr const char *countKey = "count_pvp_fight", *endKey = "end_time_pvp_battles";

// Battles one to four return true and keep the end time at 0. The fifth returns false and sets the
// end to a day from now; a sixth before then leaves that end alone, so playing on doesn't prolong
// the wait. The first call after the end starts again at 1.
bool ScreenWithPlayerData::CheckBattlesPvp() {
    constexpr int most = 5;
    constexpr std::int64_t day = 86400;
    Saves& saves = Saves::Get();
    const std::int64_t now = P::Get().GetTimeSeconds(), end = saves.GetLong(endKey);
    const int count = end > 0 && end <= now ? 1 : saves.GetInt(countKey) + 1;
    const bool isLeft = count < most;
    saves.PutInt(countKey, count);
    if (isLeft || end <= 0)
        saves.PutLong(endKey, isLeft ? 0 : now + day);
    blockBattlesLeft->SetActive(true);
    topNameBattlesLeft->text = engine::TextTable::Get().Find(isLeft ? "BATTLES_LEFT" : "BATTLES_RENEWED_IN");
    battlesLeftInPvp->text = std::to_string(count) + "/" + std::to_string(most);
    if (!isLeft)
        Start(AwaitBattles());
    return isLeft;
}

// Compares the saved end with the clock on each pass instead of counting down itself, and shows
// the time at once because the wait comes after the first pass.
engine::Task<> ScreenWithPlayerData::AwaitBattles() {
    battlesLeftInPvp->color = {1, 0.604f, 0.541f, 1};
    for (;; co_await engine::RealSeconds(1)) {
        const std::int64_t left = Saves::Get().GetLong(endKey) - P::Get().GetTimeSeconds();
        if (left <= 0)
            break;
        battlesLeftInPvp->text = P::Get().FormatTime(left, true);
    }
    battlesLeftInPvp->color = {};
    CheckBattlesPvp();
}

}  // namespace game
