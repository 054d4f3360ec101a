#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {
class MapObject;

// What one map is made of: at the top of content/templates/maps/content_1.json and its like.
// Its child "Background" is the ground; "StaticItem" holds what stands on it.
class MapContent : public engine::Component {
public:
    static constexpr int StartSpawnIdForPrespawned = 2'000'000'000;

    void Describe(engine::Archive& archive) override;

    void LoadPreSpawnedItems();  // once it stands in the scene
    const std::vector<engine::Ref<MapObject>>& PreSpawnedItems() const {
        return preSpawnedItems;
    }  // some may have ended

    engine::Vec2 sizeMap{100, 50};  // from (0, 0) on
    float factorSpeedCamera = 1.5f;
    engine::Vec2 draggableZoneOffset;  // so far from its edges stays what a finger drags; zero: anywhere

    // Fliers have a ground of their own, nearer to the eye. It goes when nobody flies.
    std::string nameFlyZone = "FlyZone", nameFlyAgent = "FlyAgent";
    float heightFlyZone = -5;
    engine::Ref<engine::Object> flyNavMeshSurface;

private:
    std::vector<engine::Ref<MapObject>> preSpawnedItems;  // in the order of the map's tree: alike on all devices
};

}  // namespace game
