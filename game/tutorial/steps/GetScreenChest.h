#pragma once

#include "game/tutorial/TutorialStep.h"

namespace game {

// Finds the last of the menu's places that contain a chest, and stores it under the name that the lesson gives, such as
// "chest", its timer as "chest_b1", and its open sign as "chest_b2". With is_menu_chest it stores the free daily chest,
// and its button as "chest_b1".
class GetScreenChest : public TutorialStep {
public:
    bool IsFastRun() const override;
    std::vector<std::string_view> RequireParam() const override;
    engine::Task<> InvokeStep(const TutorialData& lesson) override;
};

}  // namespace game
