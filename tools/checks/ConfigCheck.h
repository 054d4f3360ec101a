#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class Config;
}  // namespace game

namespace tools {

// Checks config.json and Chests.json.
class ConfigCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckAges(const game::Config& config);
    void CheckChests(const game::Config& config);
    void CheckStore(const game::Config& config);
};

}  // namespace tools
