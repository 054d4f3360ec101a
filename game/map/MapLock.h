#pragma once

#include <vector>

#include "engine/canvas/Graphic.h"

namespace engine {
class Camera;
}

namespace game {

// Lies unseen over the map and takes all touches but those on one part of it. That part moves with the map.
class MapLock : public engine::Graphic {
public:
    bool Contains(engine::Vec2 local) const override;
    void Build(std::vector<engine::Mesh>&) const override {}
    Change Look() override { return Change::None; }

    engine::Ref<engine::Camera> camera;  // of the map
    engine::Box free;                    // on the map
};

}  // namespace game
