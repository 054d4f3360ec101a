#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
struct Reward;
}

namespace tools {

class RewardsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckClanBattle();
    void CheckPasses();
    void CheckOffers();
    void CheckRewards(const std::vector<game::Reward>& rewards, const std::string& field);
};

}  // namespace tools
