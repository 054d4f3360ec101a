#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/core/Task.h"
#include "game/tutorial/TutorialStep.h"

namespace game {

enum class TutorialType { Menu, Game };  // where it is taught

// A lesson: steps, one after the other, each with what it is told.
//   "steps": [{"step": "TutorialGuyStep", "text": "t:TUTORIAL_HELLO"}, {"step": "TapOnMap", "count_tap": 2}]
// A step that others ask for has a mark: {"step": "FindButtonByNameStep", "mark": "to_battle", ...}.
class TutorialData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    bool IsComplete() const;
    bool CheckTutorEnd() const;               // true: the player has more than the last step before him
    int Marked(std::string_view mark) const;  // the first step when none has it
    int CurrentIndexStep() const { return currentIndexStep; }

    // From the step `start`, or from where the player stopped when it is 0. Tells of each step before it begins.
    engine::Task<> InvokeTutorial(int start, std::function<void(TutorialStep&)> invokeStep) const;

    void SaveCurrentStepIndexOrCustom(int customIndexStep) const;  // where he will go on; 0: at the present step
    void SaveComplete() const;

    game::TutorialType tutorialType = TutorialType::Menu;
    std::string triggerId;                             // "game_1"
    std::vector<TutorialStep*> steps;                  // none: nothing happens at this place
    std::vector<std::vector<TutorParam>> tutorParams;  // one list for each step
    std::vector<std::string> marks;                    // one for each step; most have none

private:
    struct Place;

    // What the run finds out; the lesson itself never changes.
    mutable TutorialStep::FoundObjects customObjects;
    mutable int currentIndexStep = 0;
};

}  // namespace game
