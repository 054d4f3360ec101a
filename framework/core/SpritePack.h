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

// What marks players with one kind of subscription.
class SubscriptionSpritePack {
public:
    void Describe(engine::Archive& archive);

    std::string subscriptionId;
    std::shared_ptr<const engine::Sprite> simpleSprite, outlinedSprite;
};

class SubscriptionSpritesContainer {
public:
    void Describe(engine::Archive& archive);

    const SubscriptionSpritePack* GetPackBySubscriptionId(const std::string& id) const;  // none for an unknown one

    std::vector<SubscriptionSpritePack> sprites;
};

}  // namespace framework
