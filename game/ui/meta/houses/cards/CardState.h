#pragma once

#include "game/goods/Purchase.h"

namespace game {
class ModelSpawnMapObject;
class UpgradeLevel;

// The player's progress with one unit or tower. Cards and gold unlock it, and then raise its level.
class CardState {
public:
    explicit CardState(const ModelSpawnMapObject& unit) : unit(unit) {}

    bool IsOpen() const;  // true if the player can use the unit in battles
    bool IsNew() const;   // true if the player has unlocked the unit, but hasn't looked at it yet
    void MarkSeen() const;

    int Level() const;  // the first is 1
    int Held() const;
    int Needed() const;  // number of cards for the next step; 0 if there is none
    // Unlocks the card or raises its level. Refused while cards are missing, and at the highest level.
    Purchase NextStep() const;

private:
    const UpgradeLevel* Next() const;

    const ModelSpawnMapObject& unit;
};

}  // namespace game
