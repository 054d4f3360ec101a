/*
 * Holds pairs of shared sprites, alone or listed by subscription id, and lets each type describe
 * its fields to an archive.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

class SpritePack {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> bigIcon, smallIcon;
};

class SubscriptionSpritePack {
public:
    void Describe(engine::Archive& archive);

    std::string subscriptionId;
    std::shared_ptr<const engine::Sprite> simpleSprite, outlinedSprite;
};

class SubscriptionSpritesContainer {
public:
    void Describe(engine::Archive& archive);

    // Returns null for an unknown id. Changing sprites can leave the returned pointer dangling.
    const SubscriptionSpritePack* GetPackBySubscriptionId(const std::string& id) const;

    std::vector<SubscriptionSpritePack> sprites;
};

}  // namespace framework
