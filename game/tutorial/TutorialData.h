#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/core/Task.h"
#include "game/tutorial/TutorialStep.h"

namespace game {

enum class TutorialType { Menu, Game };

// A lesson: a list of steps with their parameters, such as {"step": "TapOnMap", "is_double_tap": true}. A step that
// code refers to also has a mark: {"step": "FindButtonByNameStep", "mark": "to_battle", ...}.
class TutorialData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    bool IsComplete() const;
    bool CheckTutorEnd() const;               // true while the saved step is before the last one
    int Marked(std::string_view mark) const;  // index of the step with this mark; 0 if there is none
    int CurrentIndexStep() const { return currentIndexStep; }

    // Runs the lesson from the step `start`; 0: from the saved step, -1: from the beginning. Earlier steps run only if
    // they prepare something for later ones. invokeStep is called before each step that runs.
    engine::Task<> InvokeTutorial(int start, std::function<void(TutorialStep&)> invokeStep) const;

    // Saves the step at which the player will continue this lesson; 0: the current one.
    void SaveCurrentStepIndexOrCustom(int customIndexStep) const;
    void SaveComplete() const;

    game::TutorialType tutorialType = TutorialType::Menu;
    std::string triggerId;  // such as "game_1"; the save stores the progress under this name
    std::vector<TutorialStep*> steps;
    std::vector<std::vector<TutorParam>> tutorParams;
    std::vector<std::string> marks;

private:
    struct Place;

    // The state of the current run. The lesson itself never changes.
    mutable TutorialStep::FoundObjects customObjects;
    mutable int currentIndexStep = 0;
};

}  // namespace game
