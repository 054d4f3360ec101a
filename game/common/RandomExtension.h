#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"

namespace game {

// A random point around (0, 0) that is at most `radius` away and, if possible, at least `minDest` away along each axis.
engine::Vec2 RandomPositionInCircle(float minDest, float radius);

template <class T>
T* AnyOf(const std::vector<T*>& all) {
    return all.empty() ? nullptr : all[engine::Random::Get().Range(0, static_cast<int>(all.size()))];
}

}  // namespace game
