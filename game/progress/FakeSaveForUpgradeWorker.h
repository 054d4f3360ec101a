#pragma once

#include <map>
#include <string>
#include <string_view>

#include "game/progress/IBaseSaves.h"

namespace game {

// A player's upgrade levels, in the form in which devices send them: "a:1;b:2". Invalid pairs are ignored.
class FakeSaveForUpgradeWorker : public IntSaves {
public:
    explicit FakeSaveForUpgradeWorker(std::string_view text = {});

    // Returns 0 if the key is missing, whatever `otherwise` says.
    int GetInt(const std::string& key, int otherwise = 0) const override;
    void PutInt(const std::string& key, int value) override { upgradesInt[key] = value; }

    std::string GetStringValues() const;

private:
    std::map<std::string, int> upgradesInt;
};

}  // namespace game
