#pragma once

#include <cstddef>
#include <span>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/paths/Path.h"

namespace engine {

// A walker's progress along its way. Its place follows from the distance gone, so no error grows from frame to frame.
class March {
public:
    March();

    Path way;  // after a change, Begin

    void Begin();
    void Stand(Vec2 place);  // without a way. Then it cannot Go
    void Go(double distance, float stoppingDistance);

    bool HasWay() const { return way.end != Path::End::None; }
    Vec2 At() const { return at; }
    Vec2 Heading() const { return heading; }  // of length 1, also while it stands
    float Remaining() const { return static_cast<float>(length - gone); }
    std::span<const Vec3> Rest() const;  // the corners still before it

private:
    std::vector<double> marks;  // how far each corner is from the first
    std::size_t next = 0;       // the corner it walks to
    double gone = 0, length = 0;
    Vec2 at, heading;
};

}  // namespace engine
