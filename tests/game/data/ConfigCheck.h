#pragma once

#include "tests/game/data/FileCheck.h"

namespace game {
class Config;

// The ages of castles, the chests and the store in config.json.
class ConfigCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckAges(const Config& config);
    void CheckChests(const Config& config);
    void CheckStore(const Config& config);
};

}  // namespace game
