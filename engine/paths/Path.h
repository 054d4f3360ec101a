#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Archive;

struct Walker {
    int kind = 0;               // the NavSurface::kind on which it walks, as a number from Navigation::Kind
    std::uint32_t areas = ~0u;  // where it may walk: one bit for each number from Navigation::Area

    void Describe(Archive& archive);
};

struct Path {
    enum class End { None, Partial, Complete };

    End end = End::None;
    std::vector<Vec3> corners;

    float Length() const;
};

}  // namespace engine
