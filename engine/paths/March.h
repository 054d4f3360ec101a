#pragma once

#include <cstddef>
#include <span>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/paths/Path.h"

namespace engine {

// A walker's progress along its path. Its place is computed from the distance that it has walked, so that errors don't
// add up from frame to frame.
class March {
public:
    March();

    Path way;  // after changing it, call Begin; if no path was found, call Stand

    void Begin();
    void Stand(Vec2 place);  // removes the path; until the next Begin, Go must not be called
    void Go(double distance, float stoppingDistance);

    bool HasWay() const { return way.end != Path::End::None; }
    Vec2 At() const { return at; }
    // Of length 1, also while the walker is stopped; zero if there is no path, or only one of length 0.
    Vec2 Heading() const { return heading; }
    float Remaining() const { return static_cast<float>(length - gone); }
    std::span<const Vec3> Rest() const;

private:
    std::vector<double> marks;
    std::size_t next = 0;
    double gone = 0, length = 0;
    Vec2 at, heading;
};

}  // namespace engine
