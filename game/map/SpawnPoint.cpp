/*
 * Moves the flag to a good place whenever it is enabled after initialization or dropped. Settle
 * hides the flag, waits a frame, searches around the current position and shows the flag again. A
 * place is good if it is on the navigation mesh and no building or building site is nearer than
 * checkAroundRadius.
 */
#include "game/map/SpawnPoint.h"

#include <algorithm>

#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Switches.h"
#include "game/map/MapController.h"
#include "game/map/places/BuildRules.h"

namespace game {

using engine::Vec2;

namespace {

constexpr Vec2 directions[] = {{-1, 0}, {1, 0}, {0, 1}, {0, -1}};
constexpr int steps = 4;
constexpr float step = 2;

}  // namespace

void SpawnPoint::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("icon", icon)("animator", animator)("checkAroundRadius", checkAroundRadius);
}

void SpawnPoint::OnInitComplete() {
    MapObject::OnInitComplete();
    isNotDestroy = true;
    Owner()->SetActive(false);
}

void SpawnPoint::OnEnable() {
    MapObject::OnEnable();
    if (!animator)
        animator = Owner()->Get<engine::Switches>();
    if (Initialized())
        CheckInMovedPlace();
}

void SpawnPoint::OnDisable() {
    MapObject::OnDisable();
    if (animator)
        animator->Set("IsShow", false);
}

void SpawnPoint::CheckInMovedPlace() {
    // Ends a search that still waits for its frame, so that two never run together.
    settling.Stop();
    settling = Start(Settle());
}

engine::Task<> SpawnPoint::Settle() {
    if (icon)
        icon->SetActive(false);
    if (animator)
        animator->Set("IsShow", false);
    co_await engine::NextFrame();
    const Vec2 start = Position();
    Vec2 place = start;
    bool isFindNormPlace = IsGood(place);
    // Tries left, right, up and down in turn, each at distances 2, 4, 6 and 8. From (10, 5) that
    // is (8, 5) to (2, 5), then (12, 5) and so on. The first good place wins, even if another
    // direction has a nearer one.
    for (const Vec2 direction : directions)
        for (int i = 1; i <= steps && !isFindNormPlace; ++i) {
            place = start + direction * (step * static_cast<float>(i));
            isFindNormPlace = IsGood(place);
        }
    // If all 16 places fail, the flag stays where it was.
    Owner()->SetPosition(isFindNormPlace ? place : start);
    if (icon)
        icon->SetActive(true);
    if (animator)
        animator->Set("IsShow", true);
}

bool SpawnPoint::IsGood(Vec2 place) const {
    const auto isNear = [&](Vec2 building) { return engine::Distance(place, building) < checkAroundRadius; };
    return Map->CheckPositionOnNavMesh(place) && std::ranges::none_of(BuildingsAndPlaces(*Map), isNear);
}

}  // namespace game
