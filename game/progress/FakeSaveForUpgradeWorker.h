#pragma once

#include <map>
#include <string>
#include <string_view>

#include "game/progress/IBaseSaves.h"

namespace game {

// Another player's upgrade levels, as they travel: "a:1;b:2". What is no such pair is left out.
class FakeSaveForUpgradeWorker : public IntSaves {
public:
    explicit FakeSaveForUpgradeWorker(std::string_view text = {});

    int GetInt(const std::string& key, int otherwise = 0) const override;  // 0 for a key that is not there
    void PutInt(const std::string& key, int value) override { upgradesInt[key] = value; }

    std::string GetStringValues() const;

private:
    std::map<std::string, int> upgradesInt;
};

}  // namespace game
