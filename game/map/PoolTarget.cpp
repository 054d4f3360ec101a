/*
 * Hands out child objects of "TargetPoints", reusing returned ones before making new ones. Return
 * switches them off, and Rent switches them on and resets their turn, but not their position.
 */
#include "game/map/PoolTarget.h"

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/map/MapController.h"

namespace game {

PoolTarget::PoolTarget(const MapController& map) : targetPoints(engine::NewObject("TargetPoints", map.StaticItems())) {}

engine::Object* PoolTarget::Rent() {
    engine::Object* target = nullptr;
    // Resting objects may have been destroyed meanwhile; their empty references are dropped here.
    while (!target && !resting.empty()) {
        target = resting.back().Get();
        resting.pop_back();
    }
    if (!target)
        target = engine::NewObject("Target", targetPoints.Get());
    target->SetActive(true);
    target->SetTurn(0);
    return target;
}

void PoolTarget::Return(engine::Object* target) {
    target->SetActive(false);
    resting.emplace_back(target);
}

}  // namespace game
