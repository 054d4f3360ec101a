/*
 * Shows a level's number and whether it is reached, using two views and two text colors.
 * SetComplete may be called before or after OnStart.
 */
#include "game/ui/meta/store/rewards/BattlePassLevelIndicator.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void BattlePassLevelIndicator::Describe(engine::Archive& archive) {
    archive.Needs("Amount", levelText).Needs("Ahead", normView).Needs("Reached", completeView);
}

void BattlePassLevelIndicator::OnStart() {
    normColorText = levelText->color;
    levelText->text = std::to_string(PointToOpen);
    Show();
}

void BattlePassLevelIndicator::SetComplete(bool isComplete) {
    complete = isComplete;
    Show();
}

void BattlePassLevelIndicator::Show() {
    // Before OnStart the template's color isn't known yet, so an early SetComplete only stores the
    // flag, and OnStart shows it.
    if (!normColorText)
        return;
    normView->SetActive(!complete);
    completeView->SetActive(complete);
    levelText->color = complete ? engine::Color() : *normColorText;
}

}  // namespace game
