#include "engine/map/TouchShape.h"

#include <cmath>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Awake.h"
#include "engine/objects/Object.h"

namespace engine {

void TouchShape::Describe(Archive& archive) { archive("offset", offset)("size", size)("round", round); }

void TouchShape::OnEnable() { Awake<TouchShape>::All().push_back(this); }

void TouchShape::OnDisable() { std::erase(Awake<TouchShape>::All(), this); }

bool TouchShape::Contains(Vec2 world) const {
    const Vec2 from = Vec2(Owner()->ToLocal(world)) - offset;
    const Vec2 share{2 * from.x / size.x, 2 * from.y / size.y};
    return round ? share.x * share.x + share.y * share.y <= 1 : std::abs(share.x) <= 1 && std::abs(share.y) <= 1;
}

}  // namespace engine
