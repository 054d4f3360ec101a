#pragma once

#include <memory>

#include "framework/core/SpritePack.h"

namespace framework {
class IPlayerProfile;

// What a player wears beside his name: the badge that he has chosen, or, in a game without badges, the sign of his
// subscription. None: nothing.
std::shared_ptr<const engine::Sprite> WornBadge(
    const IPlayerProfile& player,
    std::shared_ptr<const engine::Sprite> SubscriptionSpritePack::*sign = &SubscriptionSpritePack::simpleSprite);

}  // namespace framework
