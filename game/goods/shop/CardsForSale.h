#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"
#include "game/goods/Purchase.h"

namespace game {
class ForSale;
class ModelSpawnMapObject;
enum class TypeMapObject;

// The cards that the store sells for gold and crystals. New ones are drawn after Data::TimeUpdateUnitSlot, or at once
// if the player pays for it.
class CardsForSale : public Singleton<CardsForSale> {
public:
    struct Slot {
        const ForSale* sale;
        const ModelSpawnMapObject* card;

        bool IsBuy() const;  // whether the player has bought these cards; the next draw resets it
        void SaveStateBuy(bool isBought) const;
        Purchase Deal() const;
    };

    CardsForSale();

    const std::vector<Slot>& Units() const { return units; }
    const std::vector<Slot>& Towers() const { return towers; }

    std::int64_t TimeLeft() const;  // seconds until the next draw; 0 or less: it is due
    void Update();
    void Redraw();
    engine::Event<> onDrawn;

private:
    std::vector<Slot> CreateListForSale(const std::vector<ForSale>& sales, TypeMapObject type, const std::string& key,
                                        bool isNew);
    void UpdateSlotsUnitsAndTowers(bool isNew);

    std::vector<Slot> units, towers;
};

}  // namespace game
