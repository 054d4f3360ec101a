#pragma once

#include <memory>

#include "framework/core/SpritePack.h"

namespace framework {
class IPlayerProfile;

// The picture of the badge that a player wears beside his name. In a game without badges, it is the sign of his
// subscription. Null if he wears nothing.
std::shared_ptr<const engine::Sprite> WornBadge(
    const IPlayerProfile& player,
    std::shared_ptr<const engine::Sprite> SubscriptionSpritePack::*sign = &SubscriptionSpritePack::simpleSprite);

}  // namespace framework
