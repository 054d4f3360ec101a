#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

// A picture in two sizes, for large and for small places.
class SpritePack {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> bigIcon, smallIcon;
};

// The pictures that mark players with a certain subscription.
class SubscriptionSpritePack {
public:
    void Describe(engine::Archive& archive);

    std::string subscriptionId;
    std::shared_ptr<const engine::Sprite> simpleSprite, outlinedSprite;
};

class SubscriptionSpritesContainer {
public:
    void Describe(engine::Archive& archive);

    // Returns the pictures for a subscription; null if it is unknown.
    const SubscriptionSpritePack* GetPackBySubscriptionId(const std::string& id) const;

    std::vector<SubscriptionSpritePack> sprites;
};

}  // namespace framework
