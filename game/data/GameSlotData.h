#pragma once

namespace game {
class ModelMapObject;

// Decides which records can have a card in a battle: currently all of them.
class GameSlotData {
public:
    bool IsEnableSlot(const ModelMapObject& modelMapObject) const { return true; }

    int townHallLevel = -1;
};

}  // namespace game
