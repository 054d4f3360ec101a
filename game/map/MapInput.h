#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/touch/PointerHandlers.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Camera;
class SoundClip;
}  // namespace engine

namespace game {
class MapLock;

// The touch area over the whole map: a finger drags the map along, and taps are orders. What stands on the map takes
// its own taps. A mouse's wheel brings the map nearer, or farther away.
class MapInput : public MonoSingleton<MapInput>,
                 public engine::DragHandler,
                 public engine::ClickHandler,
                 public engine::PressHandler,
                 public engine::WheelHandler {
public:
    void Describe(engine::Archive& archive) override;

    void OnStart() override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
    void OnClick(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override;
    void OnWheel(engine::PointerEvent& event, engine::Vec2 notches) override;
    void OnUpdate() override;

    // Shows that place of the map, or what comes nearest to it. Without an input area nothing moves.
    static void ScrollCameraTo(engine::Vec3 position, float duration);

    // How far the camera may go to the left, and to the right.
    engine::Vec3 ClampMinX(engine::Vec3 position) const;
    engine::Vec3 ClampMaxX(engine::Vec3 position, float offset) const;

    // While a lesson says so, only a part of the map can be touched.
    void SetLockRect(const engine::Box& area) const;
    void SetToDefaultRect() const;  // all of it

private:
    engine::Vec3 ClampPositionCamera(engine::Vec3 position) const;  // so that nothing beyond the map is seen

    engine::Ref<engine::Camera> mainCamera;
    engine::Ref<MapLock> lockGraphic;
    engine::Asset<engine::SoundClip> tapOnGround;
    engine::Vec3 startPos;   // the place of the map under the finger
    float usualSize = 0;     // of what the camera sees
    bool wasLocked = false;  // the last tap was none on the ground
};

}  // namespace game
