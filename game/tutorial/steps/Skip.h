#pragma once

#include "engine/core/Task.h"

namespace game {
class TutorialData;
class TutorialStep;

namespace steps {

engine::Task<> ShowTutorialSkipButton(TutorialStep& step, const TutorialData& lesson);
engine::Task<> MoveTutorialSkipButton(TutorialStep& step, const TutorialData& lesson);
engine::Task<> HideTutorialSkipButton(TutorialStep& step, const TutorialData& lesson);
void QuestionSkipTutorStep(TutorialStep& step, const TutorialData& lesson);

}  // namespace steps
}  // namespace game
