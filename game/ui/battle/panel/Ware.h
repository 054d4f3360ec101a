#pragma once

#include <cstdint>
#include <memory>

#include "game/players/BattleShop.h"

namespace game {
class ModelMapObject;

// What a card of the SpawnPanel sells: a unit, a house, or an upgrade for this battle.
class Ware {
public:
    virtual ~Ware() = default;
    static std::unique_ptr<Ware> Of(const ModelMapObject& model, PlayerController& player);

    virtual std::int64_t Price() const = 0;
    virtual NoSale WhyNot() const = 0;        // for an upgrade, MaxCount: this battle offers no further level
    virtual int NeedCastleLevel() const = 0;  // the required age of the castle, if WhyNot returns LockedByCastle
    virtual float CoolDown() const = 0;       // the share of the waiting time that is left
    // Buys an upgrade. Returns false if it can't be bought now. Units and houses aren't bought here, so it always
    // returns false for them.
    virtual bool Buy() = 0;
};

}  // namespace game
