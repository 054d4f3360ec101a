#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/touch/PointerHandlers.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Camera;
}

namespace game {

// The touch area over the whole map: a finger drags the map along.
class MapInput : public MonoSingleton<MapInput>, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;

    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;

    // Shows that place of the map, or what comes nearest to it. Without an input area nothing moves.
    static void ScrollCameraTo(engine::Vec3 position, float duration);

private:
    engine::Vec3 ClampPositionCamera(engine::Vec3 position) const;  // so that nothing beyond the map is seen

    engine::Ref<engine::Camera> mainCamera;
    engine::Vec3 startPos;  // the place of the map under the finger
};

}  // namespace game
