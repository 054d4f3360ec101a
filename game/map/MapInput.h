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

// The touch area of the whole map: dragging moves the map, tapping gives orders, and the mouse wheel zooms. Objects on
// the map receive their own taps.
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

    static void ScrollCameraTo(engine::Vec3 position, float duration);

    engine::Vec3 ClampMinX(engine::Vec3 position) const;
    engine::Vec3 ClampMaxX(engine::Vec3 position, float offset) const;

    // Lets the player touch only this area of the map, until SetToDefaultRect is called.
    void SetLockRect(const engine::Box& area) const;
    void SetToDefaultRect() const;

private:
    engine::Vec3 ClampPositionCamera(engine::Vec3 position) const;

    engine::Ref<engine::Camera> mainCamera;
    engine::Ref<MapLock> lockGraphic;
    engine::Asset<engine::SoundClip> tapOnGround;
    engine::Vec3 startPos;  // the place of the map that the finger drags
    float usualSize = 0;
    bool wasLocked = false;
};

}  // namespace game
