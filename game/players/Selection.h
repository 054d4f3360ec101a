#pragma once

#include <span>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace game {
class MapObject;
class PlayerController;

// The units that a player has selected for the next order: fighters or workers, but never both.
class Selection {
public:
    explicit Selection(PlayerController& player) : player(player) {}

    // Adds the unit to the selection. If it can't be selected together with the others, it replaces them.
    void SetSelectedUnit(MapObject& unit);
    void Select(std::span<MapObject* const> objects);
    // Selects only the unit and its squad, unless it is already selected. A tap on a selected worker deselects him.
    void Tap(MapObject& unit);
    void SelectAround(MapObject& unit);
    void SelectAlone(MapObject& unit);
    void SelectAllUnit();  // selects all fighters, and scrolls to them if none is in view
    void OnDeselectUnit(const MapObject& unit);
    void ResetAllSelectedUnit();

    // In the order of their selection; destroyed objects are removed.
    const std::vector<MapObject*>& SelectedUnits() const { return units; }
    bool IsSelected(const MapObject& unit) const;
    int CountSelectedUnit() const { return static_cast<int>(units.size()); }
    int CountSelectedFightUnit() const;
    engine::Event<int> onCount;

    void TintUnit(const MapObject& unit) const;  // darkens one of the player's units while only others are selected

    static engine::Vec3 NearPositionUnitFromCamera(std::span<MapObject* const> mapObjects);
    // Scrolls to the largest group, unless one of the objects is in view.
    static void ScrollToUnits(std::span<MapObject* const> mapObjects);

private:
    bool Add(MapObject& unit);
    void Changed();
    void TintUnits() const;
    static void Mark(const MapObject& unit, bool isSelected);

    PlayerController& player;
    std::vector<MapObject*> units;
};

}  // namespace game
