#pragma once

#include "game/tutorial/TutorialStep.h"

namespace game {

// Finds the last place of the menu that holds a chest, with its clock and its sign that it can be opened: "chest",
// "chest_b1", "chest_b2". Or the free daily chest with its button.
class GetScreenChest : public TutorialStep {
public:
    bool IsFastRun() const override;
    std::vector<std::string_view> RequireParam() const override;
    engine::Task<> InvokeStep(const TutorialData& lesson) override;
};

}  // namespace game
