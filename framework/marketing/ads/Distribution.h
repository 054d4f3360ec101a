#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Random.h"
#include "engine/data/JsonView.h"

namespace framework {

namespace Constants {
constexpr const char* ApplovinAdsKey = "applovin";
constexpr const char* EngineAdsKey = "engad";
constexpr const char* MetaAdsKey = "facebook";
constexpr const char* IronSrcAdsKey = "ironsrc";
constexpr const char* GoogleAdsKey = "google";
constexpr const char* ApplovinMaxKey = "applovin_max";
constexpr const char* HuaweiAdsKey = "huawei";
}  // namespace Constants

// The networks for a country, with their weights: {"applovin_max": 2, "google": 1}. A network that is missing or has a
// negative weight is never used; one with 10000 or more always comes first.
class Distribution {
public:
    static constexpr int MaxSupportedAdsCount = 7;
    static constexpr float ForcedAdsStartPriority = 10000;

    explicit Distribution(engine::JsonView node);

    bool IsModuleAvailable(std::string_view name) const;
    // Returns the networks in a new random order. Buttons call this in every frame, so it doesn't allocate memory.
    void PrioritizeAds(std::vector<std::string_view>& nameBuffer);

private:
    void ReadAds(int index, const char* name, engine::JsonView node);
    void NormalizePriorities();

    std::array<const char*, MaxSupportedAdsCount> adsNames{};
    std::array<float, MaxSupportedAdsCount> adsPriorities{}, adsWeightBuffer{};
    std::array<int, MaxSupportedAdsCount> adsOrderBuffer{};
    engine::Random dice;
};

}  // namespace framework
