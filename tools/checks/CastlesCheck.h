#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class RewardUnit;
}  // namespace game

namespace tools {

// Checks the battles of the campaign, the arena and the tutorial, and the paths between the campaign's castles.
class CastlesCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckCastles();
    void CheckCards(const game::RewardUnit& reward, const std::string& field);
    void CheckArena();
    void CheckCampaign();
};

}  // namespace tools
