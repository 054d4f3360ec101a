#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/objects/Pick.h"
#include "game/units/MapObject.h"
#include "game/units/SpineAnimation.h"

namespace game {

// Changes the pace and colour of a target's skeleton, if it has one, for as long as this exists.
class Looks {
public:
    Looks(const MapObject& target, float slower, engine::Color color = {}) {
        if (!target.spineAnimation)
            return;
        pace.emplace(target.spineAnimation->Pace, slower);
        tint.emplace(target.spineAnimation->Tint, color);
    }

private:
    std::optional<Adjustable<float>::Change> pace;
    std::optional<Adjustable<engine::Color>::Change> tint;
};

}  // namespace game
