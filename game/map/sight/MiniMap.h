#pragma once

#include "engine/touch/PointerHandlers.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace game {

// The small map. Its ground is photographed once when the battle begins; MapMarks shows what moves. A press leads
// there.
class MiniMap : public MonoSingleton<MiniMap>, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void Initialize();  // once the map is loaded, and nobody stands on it yet
    void OnPress(engine::PointerEvent& event) override;

private:
    engine::Task<> CreateStaticTexture();

    engine::Ref<engine::RawImage> staticImage;
    engine::Ref<engine::Camera> camera;  // until the picture is taken
};

}  // namespace game
