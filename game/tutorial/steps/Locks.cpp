#include "game/tutorial/steps/Locks.h"

#include "engine/objects/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "game/ai/FsmAgent.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Lessons.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/tutorial/steps/Common.h"
#include "game/ui/battle/MapInput.h"
#include "game/ui/battle/TapLocks.h"

namespace game::steps {

void BlockAllInputStep(Step& step, const Lesson&) { TutorialProcessor::Get()->EnableAllInput(!IsBlock(step)); }

void BlockAllScrolls(Step& step, const Lesson&) {
    for (auto* scroll : engine::Scenes::Get().FindAll<engine::ScrollView>()) {
        scroll->SetEnabled(!IsBlock(step));
        TutorialProcessor::Get()->AddTouchScrollRect(*scroll);
    }
}

static Orders& OrdersOfPlayer(const char* message, const Lesson& lesson) {
    PlayerController* player = BattleManager::ThisPlayerController();
    if (MapController::IsNull() || !player)
        Step::ThrowException(message, lesson);
    return player->Orders;
}

void BlockAttackBySelect(Step& step, const Lesson& lesson) {
    OrdersOfPlayer("MapController not finding", lesson).IsLockAttackBySelect = IsBlock(step);
}

void BlockBuild(Step& step, const Lesson& lesson) {
    OrdersOfPlayer("MapController not finding", lesson).IsLockBuild = IsBlock(step);
}

void BlockMoveUnitWhenTapWithBuild(Step& step, const Lesson& lesson) {
    OrdersOfPlayer("Not find MapController", lesson).IsBlockUnitMoveWhenBuildOnHim = IsBlock(step);
}

void BlockMapInputInArea(Step& step, const Lesson& lesson) {
    const std::string& name = step.FindParamByName(TutorialParams::PositionArea).value;
    const engine::Ref<engine::Object> object = step.GetCustomObject(name);
    if (!object && IsBlock(step) && !name.empty())
        Step::ThrowException("Not find object \"" + name + '"', lesson);
    if (MapInput::IsNull())
        Step::ThrowException("Not find MapInput", lesson);
    if (!IsBlock(step))
        return MapInput::Get()->SetToDefaultRect();
    const engine::Vec2 place = object ? engine::Vec2(object->Position())
                                      : step.FindParamByName(TutorialParams::PositionAreaMapInput).valueVector;
    MapInput::Get()->SetLockRect({place + step.FindParamByName(TutorialParams::PositionAreaOffset).valueVector,
                                  step.FindParamByName(TutorialParams::SizeArea).valueVector});
}

void LockHighlightPlace(Step& step, const Lesson&) { TapLocks::Get().isLockHighlightPlace = IsBlock(step); }
void LockScrollMap(Step& step, const Lesson&) { TapLocks::Get().isLockDragFull = IsBlock(step); }
void LockSetClickForOne(Step& step, const Lesson&) { TapLocks::Get().isLockSetClickForOne = IsBlock(step); }

void LockUnitSelect(Step& step, const Lesson&) {
    TapLocks::Get().isLockClickMapObject = IsBlock(step);
    TapLocks::Get().isNotBlockSelectAllButton =
        step.FindParamByName(TutorialParams::IsNotBlockAllSelectButton).valueBool;
}

void PauseFsmAgents(Step& step, const Lesson&) {
    for (FsmAgent* agent : engine::Scenes::Get().FindAll<FsmAgent>())
        agent->IsPause = step.FindParamByName(TutorialParams::IsPause).valueBool;
}

void ForceAddAndRemoveUnits(Step& step, const Lesson&) { Lessons::Get().ForceDoWhatCant = IsBlock(step); }

}  // namespace game::steps
