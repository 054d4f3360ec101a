#include "game/ui/battle/MapInput.h"

#include <algorithm>

#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/tweens/Animate.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"

namespace game {

using engine::Vec3;

void MapInput::Describe(engine::Archive& archive) {
    MonoSingleton::Describe(archive);
    archive("mainCamera", mainCamera);
}

void MapInput::OnBeginDrag(engine::PointerEvent& event) {
    if (!mainCamera)
        return;
    engine::StopTweens(mainCamera->Owner());
    startPos = mainCamera->ToWorld(event.position);
}

void MapInput::OnDrag(engine::PointerEvent& event) {
    if (!mainCamera || MapController::IsNull())
        return;
    engine::Object& camera = *mainCamera->Owner();
    const Vec3 way = mainCamera->ToWorld(event.position) - startPos;
    camera.SetPosition(
        ClampPositionCamera(camera.Position() - way * MapController::Get()->Content().factorSpeedCamera));
    startPos = mainCamera->ToWorld(event.position);
}

void MapInput::ScrollCameraTo(Vec3 position, float duration) {
    const MapInput* input = IsNull() ? nullptr : Get().Get();
    if (!input || !input->mainCamera)
        return;
    engine::Object& camera = *input->mainCamera->Owner();
    position.z = camera.Position().z;
    position = input->ClampPositionCamera(position);
    engine::StopTweens(&camera);
    if (duration > 0)
        engine::Move(&camera, position, duration).With(engine::Ease::OutExpo);
    else
        camera.SetPosition(position);
}

Vec3 MapInput::ClampPositionCamera(Vec3 position) const {
    if (MapController::IsNull())
        return position;
    const engine::Vec2 half = mainCamera->Sees().size * 0.5f, map = MapController::Get()->GetSizeMap();
    position.x = std::max(half.x, std::min(position.x, map.x - half.x));
    position.y = std::max(half.y, std::min(position.y, map.y - half.y));
    return position;
}

}  // namespace game
