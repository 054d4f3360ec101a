#pragma once

#include "game/goods/Purchase.h"

namespace game {
class ModelSpawnMapObject;
class UpgradeLevel;

// How far the player has come with one unit or tower: cards open it, then cards and gold make it better.
class CardState {
public:
    explicit CardState(const ModelSpawnMapObject& unit) : unit(unit) {}

    bool IsOpen() const;  // it can fight
    bool IsNew() const;   // it was opened, and nobody has looked at it
    void Look() const;    // somebody does

    int Level() const;          // the first is 1
    int Held() const;           // cards
    int Needed() const;         // for the next step; 0: there is none
    Purchase NextStep() const;  // opens it, or makes it better; refuses while cards are missing

private:
    const UpgradeLevel* Next() const;

    const ModelSpawnMapObject& unit;
};

}  // namespace game
