#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

// One thing, drawn for a large and for a small place.
class SpritePack {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> bigIcon, smallIcon;
};

// What marks players with a subscription.
class SubscriptionSpritePack {
public:
    void Describe(engine::Archive& archive);

    std::string subscriptionId;
    std::shared_ptr<const engine::Sprite> simpleSprite, outlinedSprite;
};

const SubscriptionSpritePack* GetPackBySubscriptionId(const std::vector<SubscriptionSpritePack>& sprites,
                                                      const std::string& id);  // none for an unknown one

}  // namespace framework
