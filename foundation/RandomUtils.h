#pragma once

#include <functional>
#include <map>
#include <span>
#include <type_traits>
#include <vector>

// Choices by weight, made with the game's dice.
namespace foundation::RandomUtils {

// The first place when no weight says anything; -1 when there is none.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
int GetRandomKeyFromProbabilityMap(const std::map<int, float>& probabilities);

// None for an empty list, which costs no throw.
template <class T>
const T* GetRandomItem(const std::vector<T>& items, std::type_identity_t<std::function<float(const T&)>> converter) {
    if (items.empty() || !converter)
        return nullptr;
    std::vector<float> weights;
    for (const T& item : items)
        weights.push_back(converter(item));
    return &items[static_cast<std::size_t>(GetRandomIndexFromProbabilityArray(weights))];
}

bool GetBoolFromProbability(float probability);  // 1: always

}  // namespace foundation::RandomUtils
