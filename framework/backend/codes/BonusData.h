#pragma once

#include <cstdint>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// What a bonus code brings, as the backend wrote it: each adapter takes from it what it knows.
class BonusCode {
public:
    engine::Json Data;
};

// What else was granted beside money, by the names of the rewards; their views know what to make of it.
class RewardDataContainer {
public:
    using RewardAdditionalData = std::vector<engine::Json>;

    void Add(const std::string& key, engine::Json node) { rewards[key].push_back(std::move(node)); }
    const RewardAdditionalData* GetAdditionalData(const std::string& key) const;  // none
    RewardDataContainer operator+(const RewardDataContainer& other) const;

private:
    std::map<std::string, RewardAdditionalData> rewards;
};

// What an adapter has granted for a code.
class BonusData {
public:
    BonusData operator+(const BonusData& other) const;

    std::int64_t Currency = 0;
    bool IsHardCurrency = false;
    bool HasOtherStuff = false;
    RewardDataContainer dataContainer;
};

// Grants what codes bring. The game has one, and so may other features.
class ICodesAdapter {
public:
    virtual ~ICodesAdapter() = default;
    virtual bool CanGrant() const { return true; }            // false: all gifts wait
    virtual bool RequiresRestart(const BonusCode& code) = 0;  // it can be granted only when the game starts
    virtual BonusData ApplyCode(const BonusCode& code) = 0;
};

}  // namespace framework
