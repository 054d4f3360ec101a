#pragma once

#include "game/tutorial/TutorialStep.h"

namespace game {

// Finds a chest for later steps: the last one in the menu's places. It is stored under the name that the lesson gives,
// such as "chest"; "chest_b1" is its timer, and "chest_b2" its open sign. With is_menu_chest, it is the free daily
// chest, and "chest_b1" is its button.
class GetScreenChest : public TutorialStep {
public:
    bool IsFastRun() const override;
    std::vector<std::string_view> RequireParam() const override;
    engine::Task<> InvokeStep(const TutorialData& lesson) override;
};

}  // namespace game
