/*
 * Shows the number of a stage, or a mark instead of it once the player is past the stage.
 */
#include "framework/quests/battlepass/view/StageLevelController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/quests/battlepass/BattlePassInstance.h"

namespace framework {

void StageLevelController::Describe(engine::Archive& archive) {
    archive("defaultTextColor", defaultTextColor)("unlockedTextColor", unlockedTextColor);
    archive.Needs("Ahead", defaultView).Needs("Reached", unlockedView).Needs("Mark", markObject);
    archive.Needs("Amount", levelNumber);
}

void StageLevelController::SetData(const BattlePassInstance& instance, int level) {
    // If the player is at level 4, stage 3 is done and shows the mark, stage 4 shows its number in
    // unlockedTextColor, and stage 5 is ahead and uses defaultTextColor.
    const bool isAhead = instance.Level() < level, isDone = level < instance.Level();
    defaultView->SetActive(isAhead);
    unlockedView->SetActive(!isAhead);
    markObject->SetActive(isDone);
    levelNumber->Owner()->SetActive(!isDone);
    levelNumber->text = std::to_string(level);
    levelNumber->color = isAhead ? defaultTextColor : unlockedTextColor;
}

}  // namespace framework
