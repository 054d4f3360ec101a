/*
 * Fills one stage of the pass: the free and the paid reward, the level between them, and the
 * button to skip the stage. Show hands the same pass and level to all three parts, so they agree.
 */
#include "framework/quests/battlepass/view/StageItemController.h"

#include <memory>

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/quests/battlepass/view/StageElementController.h"
#include "framework/quests/battlepass/view/StageLevelController.h"

namespace framework {

void StageItemController::Describe(engine::Archive& archive) {
    archive.Needs("Free", freeElementController).Needs("Paid", paidElementController);
    archive.Needs("Middle/Level", levelViewController).Needs("Middle/Skip", skipChangeButton);
}

void StageItemController::OnCreate() {
    // The handler reads data at the time of the click, so it uses the pass of the latest Show and
    // needs one before it.
    skipChangeButton->onClick.Connect(
        this, [this] { QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<StageSkipAlert>(*data.pass)); });
}

void StageItemController::Show(const StageItemData& next) {
    data = next;
    freeElementController->SetData(*data.pass, {false, data.Level});
    paidElementController->SetData(*data.pass, {true, data.Level});
    levelViewController->SetData(*data.pass, data.Level);
    // At level 3 only stage 3 has the button, and no stage has it once the season is over.
    skipChangeButton->Owner()->SetActive(data.pass->Level() == data.Level && data.pass->GetBattlePassStarted());
}

}  // namespace framework
