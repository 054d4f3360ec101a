#include "game/tutorial/TutorialPlace.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"

namespace game {

using engine::Vec2;

Vec2 TutorialPlace::PixelsOf(const engine::Object& target) {
    const engine::UiRect* rect = engine::UiRect::Of(target);
    const engine::Ref<engine::Canvas> canvas = rect ? engine::Canvas::Above(target) : nullptr;
    const auto corners = rect ? rect->Corners() : std::array<engine::Vec3, 4>();
    const engine::Vec3 middle = rect ? (corners[0] + corners[2]) * 0.5f : target.Position();
    if (canvas && canvas->ModeNow() == engine::Canvas::Mode::Overlay)
        return middle;
    const engine::Camera* camera = canvas ? canvas->CameraNow() : engine::Camera::Main();
    return camera ? camera->ToScreen(middle) : Vec2();
}

void TutorialPlace::OnLateUpdate() {
    engine::UiRect& rect = *engine::UiRect::Of(*Owner());
    const engine::UiRect* screen = rect.Parent();
    if (!screen)
        return;
    const auto seconds = static_cast<float>(std::fmod(engine::Clock::Get().RealTime(), 2.0));
    rect.position = offset + hop * (1 - std::abs(1 - seconds));
    if (target)
        rect.position += engine::ScreenToLocal(*screen, PixelsOf(*target), nullptr) - screen->Local().Center();
}

}  // namespace game
