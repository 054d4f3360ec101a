#pragma once

#include "game/units/MapObjectList.h"

namespace game {

class Attackers {
public:
    explicit Attackers(MapObject& target) : target(target) {}

    void AddAttackUnit(MapObject& unit);
    void RemoveAttackUnit(const MapObject* unit);
    void AddAttackTower(MapObject& tower) { attackedTowers.Add(tower); }
    void RemoveAttackTower(const MapObject* tower) { attackedTowers.Remove(tower); }

    // Both return the attackers, not what they attack.
    const MapObjectList& AttackedUnits() const { return attackedUnits; }
    const MapObjectList& AttackedTowers() const { return attackedTowers; }
    int CountAttackUnit() const { return attackedUnits.Count(); }

private:
    MapObject& target;
    MapObjectList attackedUnits{16};  // room for 16 from the start: few objects have more attackers
    MapObjectList attackedTowers;
};

}  // namespace game
