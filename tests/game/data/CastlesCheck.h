#pragma once

#include "tests/game/data/FileCheck.h"

namespace game {
class RewardUnit;

// The battles of campaign, arena and tutorial, and the ways that lead to them.
class CastlesCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckCastles();
    void CheckCards(const RewardUnit& reward, const std::string& field);
    void CheckArena();
    void CheckCampaign();
};

}  // namespace game
