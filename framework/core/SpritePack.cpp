/*
 * Maps the sprite types to named archive fields and finds a subscription's pack by its id.
 */
#include "framework/core/SpritePack.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"

namespace framework {

void SpritePack::Describe(engine::Archive& archive) { archive("bigIcon", bigIcon)("smallIcon", smallIcon); }

void SubscriptionSpritePack::Describe(engine::Archive& archive) {
    archive("subscriptionId", subscriptionId)("simpleSprite", simpleSprite)("outlinedSprite", outlinedSprite);
}

void SubscriptionSpritesContainer::Describe(engine::Archive& archive) { archive("sprites", sprites); }

const SubscriptionSpritePack* SubscriptionSpritesContainer::GetPackBySubscriptionId(const std::string& id) const {
    // Searches in list order, so if two packs have the same id, the first one is returned. The
    // pointer leads into the vector itself.
    const auto found = std::ranges::find(sprites, id, &SubscriptionSpritePack::subscriptionId);
    return found == sprites.end() ? nullptr : &*found;
}

}  // namespace framework
