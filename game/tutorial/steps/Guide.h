#pragma once

#include "engine/core/Task.h"

namespace game {
class TutorialData;
class TutorialStep;

namespace steps {

void TutorialGuyStep(TutorialStep& step, const TutorialData& lesson);
engine::Task<> DisableTutorialGuy(TutorialStep& step, const TutorialData& lesson);
void BlinkObject(TutorialStep& step, const TutorialData& lesson);
void ShowHouseStep(TutorialStep& step, const TutorialData& lesson);
void ScrollCameraTo(TutorialStep& step, const TutorialData& lesson);
void DeselectAllGameButtons(TutorialStep& step, const TutorialData& lesson);
void DeselectAllUnit(TutorialStep& step, const TutorialData& lesson);
void SaveCurrentIndex(TutorialStep& step, const TutorialData& lesson);
void CompleteTutorialStep(TutorialStep& step, const TutorialData& lesson);

}  // namespace steps
}  // namespace game
