#pragma once

#include <span>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace game {
class MapObject;
class PlayerController;

// Whom a player has chosen for his next order: fighters, workers or a building, never some of each.
class Selection {
public:
    explicit Selection(PlayerController& player) : player(player) {}

    void SetSelectedUnit(MapObject& unit);             // beside those that are selected already, if it goes with them
    void Select(std::span<MapObject* const> objects);  // all of them beside the others
    void Tap(MapObject& unit);           // him and his squad; whoever is selected already, and has none, no more
    void SelectAround(MapObject& unit);  // all of his kind near him, beside the others
    void SelectAlone(MapObject& unit);
    void SelectAllUnit();  // all fighters
    void OnDeselectUnit(const MapObject& unit);
    void ResetAllSelectedUnit();  // nobody

    const std::vector<MapObject*>& SelectedUnits() const { return units; }  // as they were chosen; who ends leaves
    bool IsSelected(const MapObject& unit) const;
    int CountSelectedUnit() const { return static_cast<int>(units.size()); }
    int CountSelectedFightUnit() const;
    engine::Event<int> onCount;  // after each change: so many are selected now

    void TintUnit(const MapObject& unit) const;  // one of its player's: darker while only others are selected

    // The screen.
    static engine::Vec3 NearPositionUnitFromCamera(std::span<MapObject* const> mapObjects);
    static void ScrollToUnits(std::span<MapObject* const> mapObjects);  // to the largest group, unless one is in view

private:
    bool Add(MapObject& unit);  // false: it is selected already, or nobody can
    void Changed();
    void TintUnits() const;
    static void Mark(const MapObject& unit, bool isSelected);  // its oval and its bar

    PlayerController& player;
    std::vector<MapObject*> units;
};

}  // namespace game
