#pragma once

#include "tools/checks/FileCheck.h"

namespace framework {
struct BadgeConfigData;
class QuestRewardConfig;
}  // namespace framework

namespace tools {

class LiveCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckQuests();
    void CheckRewards(const std::vector<framework::QuestRewardConfig>& rewards, const std::string& field);
    void CheckBadges(const std::vector<framework::BadgeConfigData>& badges);
};

}  // namespace tools
