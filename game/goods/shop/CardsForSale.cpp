/*
 * Keeps two lists of cards for sale, units and towers, and replaces them when their time is over
 * or a redraw is asked for. The card ids, the end time and the bought flags are in the saves, so a
 * restart rebuilds the same lists without drawing. Update checks the time and calls Redraw, which
 * draws, then raises onDrawn. Slots point into the config and the game data and own nothing.
 */
#include "game/goods/shop/CardsForSale.h"

#include <algorithm>

#include "foundation/RandomUtils.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/StoreRecords.h"
#include "game/data/chests/PoolCardData.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/marketing/AnalyticManager.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"

namespace game {

namespace {

constexpr const char* endTime = "end_time_s_slot_up";

// Built from the card's id, not from the slot's position: card 12 has the key store_slot_12
// wherever it is shown.
std::string SaveKey(const ModelSpawnMapObject& card) { return "store_slot_" + std::to_string(card.idObject); }

bool Has(const std::vector<int>& ids, std::int64_t id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

// Prefers cards that weren't on offer just now and aren't drawn yet.
int Draw(const std::vector<Card>& candidates, const std::vector<int>& previous, const std::vector<int>& drawn) {
    std::vector<Card> kept;
    for (const Card& card : candidates)
        if (!Has(previous, card.IdUnit) && !Has(drawn, card.IdUnit))
            kept.push_back(card);
    // If the filter leaves nothing, the first candidate is taken, even if it was on offer before
    // or is drawn already. A repeated card is preferred to an empty slot.
    if (kept.empty() && !candidates.empty())
        kept.push_back(candidates.front());
    const Card* card =
        foundation::RandomUtils::GetRandomItem(kept, [](const Card& one) { return static_cast<float>(one.Weight); });
    // 0 stands for no card. It is saved like an id, so that the ids keep the same positions as the
    // sales.
    return card ? static_cast<int>(card->IdUnit) : 0;
}

}  // namespace

bool CardsForSale::Slot::IsBuy() const { return Saves::Get().GetBoolean(SaveKey(*card)); }
void CardsForSale::Slot::SaveStateBuy(bool isBought) const { Saves::Get().PutBoolean(SaveKey(*card), isBought); }

Purchase CardsForSale::Slot::Deal() const {
    // The cast gives both branches the common type Currency; without it the two controllers would
    // be unrelated types.
    Currency& money = static_cast<CurrencyType>(sale->Currency) == CurrencyType::Crystal
                          ? static_cast<Currency&>(CrystalController::Get())
                          : MetaMoneyController::Get();
    // The callback holds a copy of the slot, because a redraw replaces the lists and destroys the
    // slot that this was called on.
    return {{{&money, sale->Price}}, "", [slot = *this] {
                UnitsCards::AddUnitCard(slot.card->idObject, static_cast<int>(slot.sale->CountCards));
                slot.SaveStateBuy(true);
                QuestsManager::Get().AddProgress(QuestType::buyAnyShopItems);
                if (static_cast<CurrencyType>(slot.sale->Currency) == CurrencyType::Crystal)
                    AnalyticManager::Get().SendBuySomeForCrystals(AnalyticManager::BuySomeForCrystal::units,
                                                                  slot.sale->Price, slot.card->idObject);
            }};
}

// Draws only if the saved time is over; otherwise the saved cards come back. onDrawn isn't raised
// here.
CardsForSale::CardsForSale() { UpdateSlotsUnitsAndTowers(TimeLeft() <= 0); }

std::int64_t CardsForSale::TimeLeft() const {
    const std::int64_t left = Saves::Get().GetLong(endTime) - P::Get().GetTimeSeconds();
    // The rest can't be longer than one whole period. With a period of 500, an end at 1000 and the
    // time now 400, 600 would be left, so the result is 0 and a draw is due.
    return left > P::Get().config->Data.TimeUpdateUnitSlot ? 0 : left;  // the clock or the rule has changed
}

void CardsForSale::Update() {
    if (TimeLeft() <= 0)
        Redraw();
}

void CardsForSale::Redraw() {
    UpdateSlotsUnitsAndTowers(true);
    // Raised after both lists are replaced, so that listeners read the new cards.
    onDrawn.Raise();
}

void CardsForSale::UpdateSlotsUnitsAndTowers(bool isNew) {
    const Config& config = *P::Get().config;
    units = CreateListForSale(config.Collections.ForSaleUnits, TypeMapObject::Unit, "shop_slotsUn", isNew);
    towers = CreateListForSale(config.Collections.ForSaleTowers, TypeMapObject::Building, "shop_slotsBu", isNew);
    // The end time moves only with a full draw. A list that is drawn because its number of slots
    // changed keeps the time that is running.
    if (isNew)
        Saves::Get().PutLong(endTime, P::Get().GetTimeSeconds() + config.Data.TimeUpdateUnitSlot);
}

std::vector<CardsForSale::Slot> CardsForSale::CreateListForSale(const std::vector<ForSale>& sales, TypeMapObject type,
                                                                const std::string& key, bool isNew) {
    // These are the ids to restore, or, if new cards are drawn, the previous ones that Draw tries
    // to avoid.
    std::vector<int> ids = Saves::Get().GetArray(key);
    const bool draws = isNew || ids.size() != sales.size();  // an update may have changed the number of slots
    if (draws) {
        const PoolCardData pool(true, false);
        std::vector<int> drawn;
        for (const ForSale& sale : sales) {
            std::vector<Card> candidates = pool.GetArrayPoolByRare(static_cast<RareTypeUnits>(sale.Rare));
            // Removes cards that have no model or are of the other kind, so that towers don't get
            // into the list of units.
            std::erase_if(candidates, [&](const Card& card) {
                const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(card.IdUnit));
                return !model || model->GetType() != type;
            });
            drawn.push_back(Draw(candidates, ids, drawn));
        }
        // ids takes the new cards too, so from here on it has one id for each sale and ids[i]
        // below is in range.
        Saves::Get().PutArray(key, ids = drawn);
    }
    std::vector<Slot> slots;
    for (std::size_t i = 0; i < sales.size(); ++i)
        if (const ModelSpawnMapObject* card = MainGameData::Get().FindUnitOrBuildingModelById(ids[i])) {
            // A sale whose id has no model gets no slot, so the list may be shorter than sales.
            // The price still fits the card, because both are taken with the same i.
            slots.push_back({&sales[i], card});
            // The flag belongs to the card's id, so a card that was bought in an earlier draw
            // would otherwise come back as sold. Restored lists keep their flags.
            if (draws)
                slots.back().SaveStateBuy(false);
        }
    return slots;
}

}  // namespace game
