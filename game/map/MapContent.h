#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {
class MapObject;

// The content of one map. It stands at the top of templates such as content/templates/maps/content_1.json. Its child
// "Background" is the ground; "StaticItem" holds what stands on it.
class MapContent : public engine::Component {
public:
    static constexpr int StartSpawnIdForPrespawned = 2'000'000'000;

    void Describe(engine::Archive& archive) override;

    void LoadPreSpawnedItems();  // call it after the map was added to the scene
    // Objects that the map itself brings. Those that were destroyed are null.
    const std::vector<engine::Ref<MapObject>>& PreSpawnedItems() const { return preSpawnedItems; }

    engine::Vec2 sizeMap{100, 50};  // the map reaches from (0, 0) to this point
    float factorSpeedCamera = 1.5f;
    engine::Vec2 draggableZoneOffset;  // how far from the edges dragged objects stay; zero: they can go anywhere

    // Flying units have a ground of their own, nearer to the camera. It is removed if the battle has no flying units.
    std::string nameFlyZone = "FlyZone", nameFlyAgent = "FlyAgent";
    float heightFlyZone = -5;
    engine::Ref<engine::Object> flyNavMeshSurface;

private:
    // In the order of the map's tree, which is the same on all devices.
    std::vector<engine::Ref<MapObject>> preSpawnedItems;
};

}  // namespace game
