/*
 * Shows the stored battles in reverse of their stored order, together with the counts of wins and
 * losses, or an empty-state object with a button to start a battle.
 */
#include "game/ui/meta/arena/BattleHistoryScreen.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/ui/meta/arena/BattleInfo.h"

namespace game {

void BattleHistoryScreen::Describe(engine::Archive& archive) {
    Fragment::Describe(archive);
    archive.Needs("Battles/View/Content", parentTransform).Needs("Nothing", nothing).Needs("Nothing/Button", fight);
    archive.Needs("Wins/Amount", winsText).Needs("Losses/Amount", losesText);
}

void BattleHistoryScreen::OnStart() {
    fight->onClick.Connect(this, [] { ArenaManager::Get().StartBattle(); });
    UpdateView();
}

void BattleHistoryScreen::UpdateView() {
    // Reversing this local list leaves the order kept by the manager alone.
    std::vector<BattleData> battles = BattleHistoryManager::Get().GetHistory().battles;
    std::ranges::reverse(battles);
    // A change of 0 counts as a loss: +12, 0 and -8 give 1 win and 2 losses.
    const auto wins = std::ranges::count_if(battles, [](const BattleData& battle) { return battle.deltaRating > 0; });
    winsText->text = std::to_string(wins);
    losesText->text = std::to_string(std::ssize(battles) - wins);
    nothing->SetActive(battles.empty());
    // Moves the list away, so the counts and the empty check have to come first.
    parentTransform->Show<BattleInfo>(std::move(battles));
}

}  // namespace game
