#pragma once

#include <functional>
#include <map>
#include <span>
#include <type_traits>
#include <vector>

// Makes random choices by weight, with the game's dice.
namespace foundation::RandomUtils {

// These return the index or the key of one of the weights. If all weights are zero, it is the first one; if there are
// no weights, it is -1.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
int GetRandomKeyFromProbabilityMap(const std::map<int, float>& probabilities);

// Returns one of the items; `converter` tells its weight. Returns null for an empty list, and then doesn't use the
// dice.
template <class T>
const T* GetRandomItem(const std::vector<T>& items, std::type_identity_t<std::function<float(const T&)>> converter) {
    if (items.empty() || !converter)
        return nullptr;
    std::vector<float> weights;
    for (const T& item : items)
        weights.push_back(converter(item));
    return &items[static_cast<std::size_t>(GetRandomIndexFromProbabilityArray(weights))];
}

bool GetBoolFromProbability(float probability);  // probability: from 0 to 1; with 1 it is always true

}  // namespace foundation::RandomUtils
