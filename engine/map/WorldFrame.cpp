#include "engine/map/WorldFrame.h"

#include <cmath>

#include "engine/objects/Object.h"

namespace engine {

WorldFrame::WorldFrame(const Object& object) {
    for (const Object* at = &object; at && !at->IsPlain(); at = at->Parent()) {
        const Vec2 scale = at->LocalScale();
        const Vec3 place = at->LocalPosition();
        for (Vec2* part : {&origin, &right, &up}) {
            *part = *part * scale;
            if (at->LocalTurn() != 0)
                *part = Turned(*part, at->LocalTurn());
        }
        origin += place;
        depth += place.z;
    }
}

Box WorldFrame::Bounds(const Box& local) const {
    const Vec2 center = origin + right * local.Center().x + up * local.Center().y;
    const Vec2 half{(std::abs(right.x) * local.size.x + std::abs(up.x) * local.size.y) / 2,
                    (std::abs(right.y) * local.size.x + std::abs(up.y) * local.size.y) / 2};
    return {center - half, half * 2};
}

}  // namespace engine
