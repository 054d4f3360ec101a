#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"

namespace game {

// A point around zero, up to `radius` away and no nearer than `minDest` along either axis; where that cannot be, any.
engine::Vec2 RandomPositionInCircle(float minDest, float radius);

// Each is as likely as the others; none of none.
template <class T>
T* AnyOf(const std::vector<T*>& all) {
    return all.empty() ? nullptr : all[engine::Random::Get().Range(0, static_cast<int>(all.size()))];
}

}  // namespace game
