#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"

namespace game {

// A random point around (0, 0), at most `radius` away. If possible, both coordinates are at least `minDest` from 0.
engine::Vec2 RandomPositionInCircle(float minDest, float radius);

template <class T>
T* AnyOf(const std::vector<T*>& all) {
    return all.empty() ? nullptr : all[engine::Random::Get().Range(0, static_cast<int>(all.size()))];
}

}  // namespace game
