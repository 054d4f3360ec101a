#pragma once

#include "engine/core/Task.h"
#include "game/tutorial/steps/StepKind.h"

namespace game {

namespace steps {

engine::Task<> PressAnyKeyStep(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitClickOnNotButton(TutorialStep& step, const TutorialData& lesson);
engine::Task<> ClickOnSpawnerSlot(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitUntilClickButtonStep(TutorialStep& step, const TutorialData& lesson);
engine::Task<> TapOnMap(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitSelectUnitsDoubleTap(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitTargetComplete(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitWhenDestroyAllSquads(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitWhenObjectInactive(TutorialStep& step, const TutorialData& lesson);
engine::Task<> WaitTimeStep(TutorialStep& step, const TutorialData& lesson);
inline void WaitFrameStep(TutorialStep&, const TutorialData&) {}

}  // namespace steps
}  // namespace game
