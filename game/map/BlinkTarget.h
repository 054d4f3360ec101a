#pragma once

#include <functional>

#include "engine/objects/Component.h"

namespace engine {
template <class T>
class RentPool;
}

namespace game {

// A mark that flashes where the player has just sent his units.
class BlinkTarget : public engine::Component {
public:
    void PlayAnim(std::function<void()> onEnd);
};

using PoolBlinksTarget = engine::RentPool<BlinkTarget>;

}  // namespace game
