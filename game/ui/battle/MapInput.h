#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/touch/PointerHandlers.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Camera;
class SoundClip;
class UiRect;
}  // namespace engine

namespace game {

// The touch area over the whole map: a finger drags the map along, and taps are orders. What stands on the map takes
// its own taps.
class MapInput : public MonoSingleton<MapInput>,
                 public engine::DragHandler,
                 public engine::ClickHandler,
                 public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;

    void OnStart() override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
    void OnClick(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override;

    // Shows that place of the map, or what comes nearest to it. Without an input area nothing moves.
    static void ScrollCameraTo(engine::Vec3 position, float duration);

    // What keeps touches away from the map, or from a part of it, while a lesson says so.
    void SetLockRect(const engine::Box& area) const;  // of the map
    void SetToDefaultRect() const;                    // all of it

private:
    engine::Vec3 ClampPositionCamera(engine::Vec3 position) const;  // so that nothing beyond the map is seen

    engine::Ref<engine::Camera> mainCamera;
    engine::Ref<engine::UiRect> lockGraphic;
    engine::Asset<engine::SoundClip> tapOnGround;
    engine::Vec3 startPos;  // the place of the map under the finger
};

}  // namespace game
