#pragma once

#include <vector>

#include "engine/canvas/Graphic.h"

namespace engine {
class Camera;
}

namespace game {

// An invisible graphic over the map that takes all touches, except those of one area. The area stays at its place on
// the map when the map is dragged.
class MapLock : public engine::Graphic {
public:
    bool Contains(engine::Vec2 local) const override;
    void Build(std::vector<engine::Mesh>&) const override {}
    Change Look() override { return Change::None; }

    engine::Ref<engine::Camera> camera;
    engine::Box free;  // the area that can be touched, in map units
};

}  // namespace game
