#pragma once

#include "engine/touch/PointerHandlers.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace game {

// The small map. Its ground is rendered once when the battle begins; MapMarks draws what changes. A press on the small
// map moves the camera to the pressed place.
class MiniMap : public MonoSingleton<MiniMap>, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void Initialize();  // call it when the map is loaded
    void OnPress(engine::PointerEvent& event) override;

private:
    engine::Task<> CreateStaticTexture();

    engine::Ref<engine::RawImage> staticImage;
    engine::Ref<engine::Camera> camera;  // null once the picture is taken
};

}  // namespace game
