#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Random.h"
#include "engine/data/JsonView.h"

namespace framework {

// The networks, as data names them.
namespace Constants {
constexpr const char* ApplovinAdsKey = "applovin";
constexpr const char* EngineAdsKey = "engad";
constexpr const char* MetaAdsKey = "facebook";
constexpr const char* IronSrcAdsKey = "ironsrc";
constexpr const char* GoogleAdsKey = "google";
constexpr const char* ApplovinMaxKey = "applovin_max";
constexpr const char* HuaweiAdsKey = "huawei";
}  // namespace Constants

// Which networks serve a country, and how gladly: {"applovin_max": 2, "google": 1}. A network that is not named, or has
// less than 0, never does; one with 10000 or more always comes first.
class Distribution {
public:
    static constexpr int MaxSupportedAdsCount = 7;
    static constexpr float ForcedAdsStartPriority = 10000;

    explicit Distribution(engine::JsonView node);

    bool IsModuleAvailable(std::string_view name) const;
    // Whom to ask in which order, this time. Buttons ask in every frame, so nothing is allocated here.
    void PrioritizeAds(std::vector<std::string_view>& nameBuffer);

private:
    void ReadAds(int index, const char* name, engine::JsonView node);
    void NormalizePriorities();

    std::array<const char*, MaxSupportedAdsCount> adsNames{};
    std::array<float, MaxSupportedAdsCount> adsPriorities{}, adsWeightBuffer{};
    std::array<int, MaxSupportedAdsCount> adsOrderBuffer{};
    engine::Random dice;  // its own: those of battles must fall alike on every device
};

}  // namespace framework
