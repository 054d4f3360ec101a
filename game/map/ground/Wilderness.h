#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/objects/Component.h"

namespace game {
class MapGround;

// Grows plants on the MapGround of its object: trees and bushes away from roads and water, trees on hills, and lilies
// on ponds. The same ground always gets the same plants, so the two devices of a battle have the same map.
class Wilderness : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    using Plants = std::vector<engine::Ref<engine::Object>>;  // templates

    void GrowEdges();
    void GrowHills();
    void GrowGroves();
    void GrowBushes();
    void GrowLilies();
    void GrowWood(engine::Vec2 center, engine::Vec2 radius);
    bool IsFree(engine::Vec2 place, float apart) const;
    void Plant(const Plants& kinds, engine::Vec2 place);

    Plants trees, bushes, lilies;
    const MapGround* ground = nullptr;
    engine::Random dice;
    std::vector<engine::Vec2> planted;
};

}  // namespace game
