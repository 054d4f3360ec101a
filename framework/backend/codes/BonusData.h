#pragma once

#include <cstdint>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// The content of a bonus code as the backend sent it. Each adapter uses the parts that it knows.
class BonusCode {
public:
    engine::Json Data;
};

// Rewards other than money, by name.
class RewardDataContainer {
public:
    using RewardAdditionalData = std::vector<engine::Json>;

    void Add(const std::string& key, engine::Json node) { rewards[key].push_back(std::move(node)); }
    const RewardAdditionalData* GetAdditionalData(const std::string& key) const;
    RewardDataContainer operator+(const RewardDataContainer& other) const;

private:
    std::map<std::string, RewardAdditionalData> rewards;
};

// What the player has got for one or more bonus codes.
class BonusData {
public:
    BonusData operator+(const BonusData& other) const;

    std::int64_t Currency = 0;
    bool IsHardCurrency = false;
    bool HasOtherStuff = false;
    RewardDataContainer dataContainer;
};

// Gives the player the rewards of bonus codes. The game has one adapter, and other features can have their own.
class ICodesAdapter {
public:
    virtual ~ICodesAdapter() = default;
    virtual bool CanGrant() const { return true; }  // false: all rewards wait until this is true
    // True: this code's reward can be given only when the game starts.
    virtual bool RequiresRestart(const BonusCode& code) = 0;
    virtual BonusData ApplyCode(const BonusCode& code) = 0;
};

}  // namespace framework
