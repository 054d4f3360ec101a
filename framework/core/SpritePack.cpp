#include "framework/core/SpritePack.h"

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"

namespace framework {

void SpritePack::Describe(engine::Archive& archive) { archive("bigIcon", bigIcon)("smallIcon", smallIcon); }

void SubscriptionSpritePack::Describe(engine::Archive& archive) {
    archive("subscriptionId", subscriptionId)("simpleSprite", simpleSprite)("outlinedSprite", outlinedSprite);
}

const SubscriptionSpritePack* GetPackBySubscriptionId(const std::vector<SubscriptionSpritePack>& sprites,
                                                      const std::string& id) {
    for (const SubscriptionSpritePack& pack : sprites)
        if (pack.subscriptionId == id)
            return &pack;
    return nullptr;
}

}  // namespace framework
