#include "game/map/sight/MapMarks.h"

#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/map/MapController.h"
#include "game/map/sight/FogOfWar.h"
#include "game/map/sight/PlayerSight.h"
#include "game/map/sight/SmallMapMark.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

using engine::Box;
using engine::Vec2;

namespace {

constexpr double secondsBetweenLooks = 0.1;

}  // namespace

void MapMarks::Describe(engine::Archive& archive) {
    Graphic::Describe(archive);
    archive("home", home)("enemyHome", enemyHome)("dot", dot)("enemyDot", enemyDot)("view", view)("homeSize", homeSize)(
        "dotSize", dotSize)("unknown", unknown)("seen", seen);
}

engine::Graphic::Change MapMarks::Look() {
    const double now = engine::Clock::Get().RealTime();
    if (now < nextLook)
        return Change::None;
    nextLook = now + secondsBetweenLooks;
    return Change::Picture;
}

void MapMarks::Build(std::vector<engine::Mesh>& out) const {
    if (MapController::IsNull() || !BattleManager::IsRunning())
        return;
    AddMarks(out, false);
    AddFog(out.emplace_back());
    AddObjects(out);
    AddMarks(out, true);
    AddView(out);
}

Vec2 MapMarks::PlaceOf(Vec2 world) const {
    const Box area = Area();
    const Vec2 map = MapController::Get()->GetSizeMap();
    return area.min + Vec2{world.x / map.x, world.y / map.y} * area.size;
}

void MapMarks::AddFog(engine::Mesh& mesh) const {
    const engine::Ref<FogOfWar>& fog = MapController::Get()->Fog;
    const PlayerSight* sight = fog ? fog->Sight() : nullptr;
    if (!sight || sight->Cells().empty())
        return;
    using Cell = engine::SightGrid::Cell;
    const Vec2 cell{sight->size.x / static_cast<float>(sight->columns),
                    sight->size.y / static_cast<float>(sight->rows)};
    for (int row = 0; row < sight->rows; ++row) {
        const Cell* cells = &sight->Cells()[static_cast<std::size_t>(row) * sight->columns];
        for (int column = 0, end = 0; column < sight->columns; column = end) {
            while (end < sight->columns && cells[end] == cells[column])
                ++end;
            const Vec2 from = PlaceOf(cell * Vec2{static_cast<float>(column), static_cast<float>(row)}),
                       to = PlaceOf(cell * Vec2{static_cast<float>(end), static_cast<float>(row + 1)});
            if (cells[column] != Cell::InSight)
                mesh.AddQuad(Box{from, to - from}, Box{}, cells[column] == Cell::Seen ? seen : unknown);
        }
    }
}

void MapMarks::AddMarks(std::vector<engine::Mesh>& out, bool isAboveFog) const {
    for (const SmallMapMark* mark : SmallMapMark::All())
        if (mark->isAboveFog == isAboveFog)
            Add(out, mark->sprite.get(),
                {PlaceOf(mark->Owner()->Position()) - Vec2{mark->size, mark->size} / 2, {mark->size, mark->size}});
}

void MapMarks::AddObjects(std::vector<engine::Mesh>& out) const {
    const engine::Ref<FogOfWar>& fog = MapController::Get()->Fog;
    for (const auto& member : BattleManager::Players()) {
        const PlayerController* player = member->PlayerController.Get();
        const bool isFriend = !member->IsEnemyOf(*BattleManager::ThisPlayer());
        for (const NameAndMapObject& kind : player ? player->SpawnObjects() : std::vector<NameAndMapObject>())
            for (const MapObject* object : kind.MapObjects) {
                if (fog && !fog->IsSeen(*object))
                    continue;
                const bool isHome = kind.Name == "Castle";
                const float side = isHome ? homeSize : dotSize;
                Add(out,
                    (isHome     ? isFriend ? home : enemyHome
                     : isFriend ? dot
                                : enemyDot)
                        .get(),
                    {PlaceOf(object->Position()) - Vec2{side, side} / 2, {side, side}});
            }
    }
}

void MapMarks::AddView(std::vector<engine::Mesh>& out) const {
    if (const engine::Camera* camera = engine::Camera::Main()) {
        const Box sees = camera->Sees();
        const Vec2 from = PlaceOf(sees.min);
        Add(out, view.get(), {from, PlaceOf(sees.Max()) - from});
    }
}

void MapMarks::Add(std::vector<engine::Mesh>& out, const engine::Sprite* sprite, Box area) const {
    if (!sprite)
        return;
    if (out.empty() || out.back().texture != sprite->texture)
        out.push_back({sprite->texture, {}, {}});
    sprite->AddTo(out.back(), area, {});
}

}  // namespace game
