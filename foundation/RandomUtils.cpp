#include "foundation/RandomUtils.h"

#include <iterator>
#include <numeric>

#include "engine/base/Random.h"

namespace foundation::RandomUtils {

int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) {
    float rest = std::accumulate(probabilities.begin(), probabilities.end(), 0.0f) * engine::Random::Get().Unit();
    for (std::size_t i = 0; i < probabilities.size(); ++i)
        if ((rest -= probabilities[i]) < 0)
            return static_cast<int>(i);
    return probabilities.empty() ? -1 : 0;
}

int GetRandomKeyFromProbabilityMap(const std::map<int, float>& probabilities) {
    std::vector<float> weights;
    for (const auto& [key, weight] : probabilities)
        weights.push_back(weight);
    const int index = GetRandomIndexFromProbabilityArray(weights);
    return index < 0 ? -1 : std::next(probabilities.begin(), index)->first;
}

bool GetBoolFromProbability(float probability) { return probability >= engine::Random::Get().Unit(); }

}  // namespace foundation::RandomUtils
