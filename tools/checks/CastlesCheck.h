#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class RewardUnit;
}  // namespace game

namespace tools {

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
