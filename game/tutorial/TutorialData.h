#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/core/Task.h"
#include "game/tutorial/TutorialStep.h"

namespace game {

enum class TutorialType { Menu, Game };  // where the lesson takes place

// A lesson: a list of steps with their parameters.
//   "steps": [{"step": "TutorialGuyStep", "text": "t:TUTORIAL_HELLO"}, {"step": "TapOnMap", "count_tap": 2}]
// A step that code refers to has a mark: {"step": "FindButtonByNameStep", "mark": "to_battle", ...}.
class TutorialData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    bool IsComplete() const;
    bool CheckTutorEnd() const;               // true until the player has reached the last step
    int Marked(std::string_view mark) const;  // index of the step with this mark; 0 if there is none
    int CurrentIndexStep() const { return currentIndexStep; }

    // Runs the lesson from the step `start`, or from where the player stopped if it is 0. invokeStep is called before
    // each step.
    engine::Task<> InvokeTutorial(int start, std::function<void(TutorialStep&)> invokeStep) const;

    // Saves where the player will continue; 0: at the current step.
    void SaveCurrentStepIndexOrCustom(int customIndexStep) const;
    void SaveComplete() const;

    game::TutorialType tutorialType = TutorialType::Menu;
    std::string triggerId;                             // the lesson's name, such as "game_1"
    std::vector<TutorialStep*> steps;                  // a null is skipped
    std::vector<std::vector<TutorParam>> tutorParams;  // one list per step
    std::vector<std::string> marks;                    // one per step, mostly empty

private:
    struct Place;

    // The state of the current run. The lesson itself never changes.
    mutable TutorialStep::FoundObjects customObjects;
    mutable int currentIndexStep = 0;
};

}  // namespace game
