#include "framework/quests/battlepass/view/StageItemController.h"

#include <memory>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/quests/battlepass/view/StageElementController.h"

namespace framework {

void StageItemController::Describe(engine::Archive& archive) {
    archive("defaultTextColor", defaultTextColor)("unlockedTextColor", unlockedTextColor);
    archive.Needs("Free", freeElementController).Needs("Paid", paidElementController);
    archive.Needs("Middle/Skip", skipChangeButton).Needs("Level/Ahead", defaultView);
    archive.Needs("Level/Reached", unlockedView).Needs("Level/Mark", markObject).Needs("Level/Amount", levelNumber);
}

void StageItemController::OnCreate() {
    skipChangeButton->onClick.Connect(
        this, [this] { QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<StageSkipAlert>(*data.pass)); });
}

void StageItemController::Show(const StageItemData& next) {
    data = next;
    freeElementController->SetData(*data.pass, {false, data.Level});
    paidElementController->SetData(*data.pass, {true, data.Level});
    ShowLevel();
    skipChangeButton->Owner()->SetActive(data.pass->Level() == data.Level && data.pass->GetBattlePassStarted());
}

void StageItemController::ShowLevel() {
    const int level = data.pass->Level();
    const bool isAhead = level < data.Level, isDone = data.Level < level;
    defaultView->SetActive(isAhead);
    unlockedView->SetActive(!isAhead);
    markObject->SetActive(isDone);
    levelNumber->Owner()->SetActive(!isDone);
    levelNumber->text = std::to_string(data.Level);
    levelNumber->color = isAhead ? defaultTextColor : unlockedTextColor;
}

}  // namespace framework
