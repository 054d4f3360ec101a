/*
 * Keeps the hole of a carving obstacle where the obstacle is. Navigation calls Settle in each
 * frame and when surfaces come or go; the hole is cut anew only if the surface, spot or radius has
 * changed.
 */
#include "engine/paths/NavObstacle.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/paths/Level.h"
#include "engine/paths/Navigation.h"

namespace engine {

void NavObstacle::Describe(Archive& archive) { archive("center", center)("radius", radius)("carves", carves); }

void NavObstacle::OnEnable() {
    Navigation::Get().Join(*this);
    Settle();
}

void NavObstacle::OnDisable() {
    Navigation::Get().Leave(*this);
    Fill();
}

Vec2 NavObstacle::Spot() const { return Vec2(Owner()->Position()) + center; }

void NavObstacle::Settle() {
    // Turning `carves` off counts as having no level, so the old hole gets filled.
    Level* level = carves ? Navigation::Get().LevelNear(Owner()->Position().z) : nullptr;
    if (level == carved && (!carved || (Spot() == holeCenter && radius == holeRadius)))
        return;
    Fill();
    if (!level)
        return;
    carved = level;
    holeCenter = Spot();
    holeRadius = radius;
    hole = level->ground.Carve(holeCenter, holeRadius);
}

void NavObstacle::Fill() {
    if (carved)
        carved->ground.Fill(hole);
    carved = nullptr;
}

}  // namespace engine
