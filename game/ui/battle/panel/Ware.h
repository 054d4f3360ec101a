#pragma once

#include <cstdint>
#include <memory>

#include "game/players/BattleShop.h"

namespace game {
class ModelMapObject;

// What a card of the left panel sells to its player: a unit, a house, or an upgrade for this battle.
class Ware {
public:
    virtual ~Ware() = default;
    static std::unique_ptr<Ware> Of(const ModelMapObject& model, PlayerController& player);

    virtual std::int64_t Price() const = 0;
    virtual NoSale WhyNot() const = 0;        // MaxCount: of upgrades, the last step is bought
    virtual int NeedCastleLevel() const = 0;  // for one that the castle's age does not allow yet
    virtual float CoolDown() const = 0;       // the share that is left, 0 to 1
    virtual bool Buy() = 0;                   // at once; false: not for sale, or somebody has to say where it goes
};

}  // namespace game
