#include "game/units/DepthOrder.h"

#include <limits>

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/map/MapController.h"

namespace game {

namespace {

constexpr float nearest = -5;  // the depth at the lower edge of the map; at the upper edge it is 0

}  // namespace

void DepthOrder::Describe(engine::Archive& archive) {
    archive("updatePositionByZ", updatePositionByZ)("zOrderPivot", zOrderPivot)("isOneUpdateZ", isOneUpdateZ);
}

void DepthOrder::OnEnable() { lastHeight = std::numeric_limits<float>::quiet_NaN(); }

void DepthOrder::OnLateUpdate() {
    const float height = (zOrderPivot ? *zOrderPivot : *Owner()).Position().y;
    if (height == lastHeight || (heightMap == 0 && !FindMap()))
        return;
    lastHeight = height;
    const float depth = nearest - height * nearest / heightMap;
    for (const engine::Ref<engine::Object>& picture : updatePositionByZ)
        if (picture) {
            engine::Vec3 place = picture->LocalPosition();
            place.z += depth - picture->Position().z;
            picture->SetLocalPosition(place);
        }
    if (isOneUpdateZ)
        SetEnabled(false);
}

bool DepthOrder::FindMap() {
    if (MapController::IsNull())
        return false;
    heightMap = MapController::Get()->GetSizeMap().y;
    return true;
}

}  // namespace game
