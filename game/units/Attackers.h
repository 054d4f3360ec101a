#pragma once

#include "game/units/MapObjectList.h"

namespace game {

// The units and towers that attack a map object now. A ring shows it while units do.
class Attackers {
public:
    explicit Attackers(MapObject& target) : target(target) {}

    void AddAttackUnit(MapObject& unit);
    void RemoveAttackUnit(const MapObject* unit);
    void AddAttackTower(MapObject& tower) { attackedTowers.Add(tower); }
    void RemoveAttackTower(const MapObject* tower) { attackedTowers.Remove(tower); }

    const MapObjectList& AttackedUnits() const { return attackedUnits; }
    const MapObjectList& AttackedTowers() const { return attackedTowers; }
    int CountAttackUnit() const { return attackedUnits.Count(); }

private:
    MapObject& target;
    MapObjectList attackedUnits{16};  // few ever have more, so a fight needs no new memory
    MapObjectList attackedTowers;
};

}  // namespace game
