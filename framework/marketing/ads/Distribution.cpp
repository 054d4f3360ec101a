/*
 * Decides which networks may be used and in what order they are tried. The constructor reads one
 * weight for each known name and scales the weights once; PrioritizeAds then draws a new order
 * from them. Names, weights and buffers share the same slot numbers.
 */
#include "framework/marketing/ads/Distribution.h"

#include <algorithm>
#include <numeric>

#include "engine/phone/Device.h"

namespace framework {

Distribution::Distribution(engine::JsonView node)
    : dice(static_cast<std::uint32_t>(engine::Device::Get().SinceBootMs())) {
    using namespace Constants;
    // The list must not have more names than MaxSupportedAdsCount, the size of the arrays.
    int index = 0;
    for (const char* name :
         {ApplovinAdsKey, EngineAdsKey, MetaAdsKey, IronSrcAdsKey, GoogleAdsKey, ApplovinMaxKey, HuaweiAdsKey})
        ReadAds(index++, name, node);
    NormalizePriorities();
}

void Distribution::ReadAds(int index, const char* name, engine::JsonView node) {
    adsNames[static_cast<std::size_t>(index)] = name;
    adsPriorities[static_cast<std::size_t>(index)] = static_cast<float>(node[name].Double(-1));
}

// Divides the ordinary weights by the largest: 2 and 1 become 1 and 0.5. Negative and forced
// weights keep their special values, and if all ordinary weights are 0 nothing is divided.
void Distribution::NormalizePriorities() {
    const auto isOrdinary = [](float weight) { return weight >= 0 && weight < ForcedAdsStartPriority; };
    float largest = 0;
    for (const float weight : adsPriorities)
        if (isOrdinary(weight))
            largest = std::max(largest, weight);
    for (float& weight : adsPriorities)
        if (largest > 0 && isOrdinary(weight))
            weight /= largest;
}

bool Distribution::IsModuleAvailable(std::string_view name) const {
    const auto found = std::ranges::find(adsNames, name);
    return found != adsNames.end() && adsPriorities[static_cast<std::size_t>(found - adsNames.begin())] >= 0;
}

void Distribution::PrioritizeAds(std::vector<std::string_view>& nameBuffer) {
    nameBuffer.clear();
    std::iota(adsOrderBuffer.begin(), adsOrderBuffer.end(), 0);
    // Ordinary weights are multiplied by a random number, forced ones are not. With weights 1 and
    // 0.5, draws of 0.3 and 0.8 give 0.3 and 0.4, so the second network comes first this time.
    std::ranges::transform(adsPriorities, adsWeightBuffer.begin(), [this](float weight) {
        return weight < ForcedAdsStartPriority ? weight * dice.Unit() : weight;
    });
    std::ranges::sort(adsOrderBuffer, std::ranges::greater(),
                      [this](int slot) { return adsWeightBuffer[static_cast<std::size_t>(slot)]; });
    // A weight of 0 still passes; only negative ones are left out.
    for (const int slot : adsOrderBuffer)
        if (adsPriorities[static_cast<std::size_t>(slot)] >= 0)
            nameBuffer.emplace_back(adsNames[static_cast<std::size_t>(slot)]);
}

}  // namespace framework
