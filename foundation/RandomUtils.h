#pragma once

#include <functional>
#include <map>
#include <span>
#include <type_traits>
#include <vector>

// Makes random choices by weight, with the game's dice.
namespace foundation::RandomUtils {

// Returns 0 if all weights are zero, and -1 if there are no weights.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
int GetRandomKeyFromProbabilityMap(const std::map<int, float>& probabilities);

// Returns nothing for an empty list, and then doesn't use the dice.
template <class T>
const T* GetRandomItem(const std::vector<T>& items, std::type_identity_t<std::function<float(const T&)>> converter) {
    if (items.empty() || !converter)
        return nullptr;
    std::vector<float> weights;
    for (const T& item : items)
        weights.push_back(converter(item));
    return &items[static_cast<std::size_t>(GetRandomIndexFromProbabilityArray(weights))];
}

bool GetBoolFromProbability(float probability);  // 1: always true

}  // namespace foundation::RandomUtils
