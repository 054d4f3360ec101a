#pragma once

#include <functional>
#include <map>
#include <span>
#include <type_traits>
#include <vector>

namespace foundation::RandomUtils {

// Both functions choose one of the weights at random and return its index or key: the first if all weights are zero,
// and -1 if there are none.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
int GetRandomKeyFromProbabilityMap(const std::map<int, float>& probabilities);

// `converter` tells an item's weight. Returns null for an empty list, without drawing a random number.
template <class T>
const T* GetRandomItem(const std::vector<T>& items, std::type_identity_t<std::function<float(const T&)>> converter) {
    if (items.empty() || !converter)
        return nullptr;
    std::vector<float> weights;
    for (const T& item : items)
        weights.push_back(converter(item));
    return &items[static_cast<std::size_t>(GetRandomIndexFromProbabilityArray(weights))];
}

bool GetBoolFromProbability(float probability);  // `probability` is from 0 to 1

}  // namespace foundation::RandomUtils
