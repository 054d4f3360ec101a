#pragma once

#include "game/tutorial/TutorialStep.h"

namespace game {

// Finds the last place of the menu with a chest, and stores it with its timer and its open sign: "chest", "chest_b1",
// "chest_b2". With is_menu_chest it finds the free daily chest and its button instead.
class GetScreenChest : public TutorialStep {
public:
    bool IsFastRun() const override;
    std::vector<std::string_view> RequireParam() const override;
    engine::Task<> InvokeStep(const TutorialData& lesson) override;
};

}  // namespace game
