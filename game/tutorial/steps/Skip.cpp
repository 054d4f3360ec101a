#include "game/tutorial/steps/Skip.h"

#include "engine/assets/Assets.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "game/tutorial/TutorialGuySkipButton.h"
#include "game/tutorial/TutorialMonoHelper.h"
#include "game/tutorial/steps/Common.h"

namespace game::steps {

static TutorialGuySkipButton* Button() { return engine::Scenes::Get().Find<TutorialGuySkipButton>(true); }

static engine::Object* Put(const char* screen) {
    if (TutorialMonoHelper::IsNull())
        return nullptr;
    const auto view = engine::Assets::Get().LoadNow<engine::Template>(screen);
    return engine::Instantiate(&view->Root(), TutorialMonoHelper::Get()->Owner());
}

static void Move(const Step& step) {
    if (TutorialGuySkipButton* button = Button(); button && step.Says(TutorialParams::Position))
        button->MoveButton(step.FindParamByName(TutorialParams::Position).valueVector);
}

engine::Task<> ShowTutorialSkipButton(Step& step, const Lesson&) {
    if (!Button())
        Put("templates/screens/common/TutorialSkip");
    Move(step);
    co_return;
}

engine::Task<> MoveTutorialSkipButton(Step& step, const Lesson&) {
    Move(step);
    co_return;
}

engine::Task<> HideTutorialSkipButton(Step&, const Lesson&) {
    if (TutorialGuySkipButton* button = Button())
        engine::Destroy(button->Owner());
    co_return;
}

void QuestionSkipTutorStep(Step& step, const Lesson&) {
    constexpr const char* QuestionScreenKey = "question_screen";
    if (step.FindParamByName(TutorialParams::IsShow).valueBool)
        step.SetCustomObject(QuestionScreenKey, Put("templates/screens/common/TutorialQuestion"));
    else
        engine::Destroy(step.GetCustomObject(QuestionScreenKey).Get());
}

}  // namespace game::steps
