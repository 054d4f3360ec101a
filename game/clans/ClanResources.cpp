/*
 * Lets clan code treat money and unit cards alike, through one id. An id is compared with crystals
 * and gold first and only then looked up as a unit, so the two money ids never reach the cards.
 * Spend doesn't ask CanSpend itself, so its callers have to do that first. Add and Spend save the
 * game once the change is made.
 */
#include "game/clans/ClanResources.h"

#include <limits>

#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/WarehouseData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game::ClanResources {

namespace {

constexpr auto crystals = static_cast<std::int64_t>(GameResourceTypeId::Crystals);
constexpr auto gold = static_cast<std::int64_t>(GameResourceTypeId::Gold);

Currency* Money(std::int64_t id) {
    if (id == crystals)
        return &CrystalController::Get();
    return id == gold ? &MetaMoneyController::Get() : nullptr;
}

const ModelSpawnMapObject* Unit(std::int64_t id) {
    // The check must come before the cast to int. Otherwise 4294967301, which is 2^32 + 5, could
    // turn into 5 and find the wrong unit.
    const bool isNumber = id >= 0 && id <= std::numeric_limits<int>::max();
    return isNumber ? MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(id)) : nullptr;
}

}  // namespace

bool IsAvailable(std::int64_t id) {
    if (Money(id))
        return true;
    const ModelSpawnMapObject* unit = Unit(id);
    // A unit without an upgrade isn't available, and the null test must stay in front of the
    // dereference below.
    const InfoUpgrade* upgrade = unit ? unit->GetUpgrade() : nullptr;
    return upgrade && unit->IsFirstLevelUpgrade() && !P::Get().MenuUpgradeWorker->GetStateUpgrade(*upgrade).isMax;
}

std::int64_t Held(std::int64_t id) {
    if (const Currency* money = Money(id))
        return money->DirectValue().ToLong();
    // An unknown id counts as a resource of which the player holds 0.
    return Unit(id) ? UnitsCards::GetUnitCard(static_cast<int>(id)) : 0;
}

std::int64_t OneRequest(std::int64_t id) {
    if (id == crystals)
        return P::Get().config->Data.ClanRequestCrystal;
    if (id == gold)
        return P::Get().config->Data.ClanRequestGold;
    const ModelSpawnMapObject* unit = Unit(id);
    const InfoUpgrade* upgrade = unit ? unit->GetUpgrade() : nullptr;
    // One request for cards asks for as many as the next upgrade costs. Without a next upgrade the
    // result is 0.
    const UpgradeLevel* next = upgrade ? P::Get().MenuUpgradeWorker->TryGetNextUpgrade(*upgrade) : nullptr;
    return next ? next->priceUpgradeCard : 0;
}

bool CanSpend(std::int64_t id, std::int64_t amount) {
    if (Money(id))
        return Held(id) >= amount;
    // With 5 cards, 4 can be spent but 5 can't, while money can be spent down to 0.
    return Unit(id) && Held(id) > amount;  // players always keep their last card
}

bool Add(std::int64_t id, std::int64_t amount) {
    if (Currency* money = Money(id))
        money->Add(amount);
    else if (Unit(id))
        UnitsCards::AddUnitCard(static_cast<int>(id), static_cast<int>(amount));
    else
        return false;
    // An unknown id has already returned, so nothing is saved without a change.
    Saves::Get().Save();
    return true;
}

bool Spend(std::int64_t id, std::int64_t amount) {
    if (Currency* money = Money(id))
        money->Decrement(amount, true);
    else if (Unit(id))
        UnitsCards::RemoveCard(static_cast<int>(id), static_cast<int>(amount));
    else
        return false;
    Saves::Get().Save();
    return true;
}

}  // namespace game::ClanResources
