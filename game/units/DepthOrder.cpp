#include "game/units/DepthOrder.h"

#include <cmath>
#include <limits>

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/map/MapController.h"

namespace game {

namespace {

constexpr float nearest = -5;     // the depth at the map's lower edge; at its upper edge it is 0
constexpr float clearly = 0.02f;  // map units; nobody can see the difference if an object moves up or down by less

}  // namespace

void DepthOrder::Describe(engine::Archive& archive) {
    archive("updatePositionByZ", updatePositionByZ)("zOrderPivot", zOrderPivot)("isOneUpdateZ", isOneUpdateZ);
}

void DepthOrder::OnEnable() { last.y = std::numeric_limits<float>::quiet_NaN(); }

void DepthOrder::OnLateUpdate() {
    // The parent never moves, so a new local position means that the object has moved.
    const engine::Vec3 now = Owner()->LocalPosition();
    if ((std::abs(now.y - last.y) < clearly && now.z == last.z) || (heightMap == 0 && !FindMap()))
        return;
    last = now;
    const engine::Vec3 place = Owner()->Position();
    const float height = zOrderPivot ? zOrderPivot->Position().y : place.y;
    const float depth = nearest - height * nearest / heightMap;
    for (const engine::Ref<engine::Object>& picture : updatePositionByZ)
        if (picture) {
            engine::Vec3 local = picture->LocalPosition();
            local.z = depth - (picture->Parent() == Owner() ? place : picture->Parent()->Position()).z;
            picture->SetLocalPosition(local);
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
