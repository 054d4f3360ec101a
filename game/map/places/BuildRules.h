#pragma once

#include "engine/base/Numbers.h"

namespace game {
class InfoBuilding;
class MapController;
class MapObject;
class PlaceForBuildWorker;
class PlayerController;

// A tower, a warehouse or a cave of anybody, or a place for one.
bool IsBuildingNear(const MapController& map, engine::Vec2 point, float distance, const MapObject* except = nullptr);

// May the player build that house there? Not where nobody can go or his own eyes have not been, nor too near to other
// buildings and places; and some houses want others beside them, or far away.
bool CheckCanBuildHere(const PlaceForBuildWorker& site, const PlayerController& builder, const InfoBuilding& house);

}  // namespace game
