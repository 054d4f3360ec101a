#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class Config;
}  // namespace game

namespace tools {

// Checks the ages of castles, the chests and the shop in config.json.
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
