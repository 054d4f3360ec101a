#include "game/map/places/FreeGround.h"

#include <algorithm>

#include "engine/core/Broker.h"
#include "engine/picture/Sprite.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/MapController.h"
#include "game/map/places/BuildRules.h"

namespace game {

using engine::Box;
using engine::Vec2;

namespace {

constexpr float betweenDots = 0.75f;

}  // namespace

void FreeGround::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("dot", dot)("scale", scale);
}

void FreeGround::OnStart() {
    engine::Broker::Get().Connect(this, MessageID::HighLightPlaceToBuild, &FreeGround::OnHighlight);
}

void FreeGround::OnHighlight(const HighLightPlaceToBuildMsg& message) {
    dots[0].corners.clear();
    const auto* house =
        dynamic_cast<const InfoBuilding*>(MainGameData::Get().FindUnitOrBuildingModelById(message.PlaceId));
    if (message.IsEnable && house && !house->isNotEmptyPlace)
        Paint(*house);
}

void FreeGround::Paint(const InfoBuilding& house) {
    const PlayerController* player = BattleManager::ThisPlayerController();
    if (!player || MapController::IsNull())
        return;
    dots[0].texture = dot->texture;
    const Vec2 size = dot->size * (scale / dot->pixelsPerUnit);
    const BuildRules rules(*player, house);
    const Vec2 map = MapController::Get()->GetSizeMap();
    bool isShifted = false;
    for (float y = betweenDots / 2; y < map.y; y += betweenDots, isShifted = !isShifted)
        for (float x = isShifted ? betweenDots : betweenDots / 2; x < map.x; x += betweenDots)
            if (const Vec2 place{x, y}; rules.CheckCanBuildHere(place))
                dots[0].AddQuad(Box{place - size * 0.5f, size}, dot->Uv(), {});
}

Vec2 FreeGround::Nearest(Vec2 to) const {
    const auto nearest = std::ranges::min_element(
        dots[0].corners, {}, [to](const engine::Vertex& corner) { return Distance(corner.position, to); });
    return nearest->position;
}

// Empty without dots, because there may be no map yet.
Box FreeGround::Bounds() const { return dots[0].corners.empty() ? Box() : Box{{}, MapController::Get()->GetSizeMap()}; }

void FreeGround::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    DrawAll(dots, painter, placement);
}

}  // namespace game
