#include "game/flow/shop/OfferRewards.h"

#include "engine/base/Error.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/ModelSpawnMapObject.h"
#include "game/flow/ArenaConfig.h"
#include "game/flow/ArenaManager.h"
#include "game/flow/CrystalController.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/QuestsManager.h"
#include "game/flow/UnitsCards.h"
#include "game/flow/shop/RtsOfferReward.h"

namespace game {

const ArenaProgress& CurrentArena() { return ArenaManager::GetCurrentArena(); }

std::int64_t GetChestIdByType(ArenaChestCycle type) {
    const ArenaProgress& arena = CurrentArena();
    switch (type) {
        case ArenaChestCycle::Gold:
            return arena.GoldChest;
        case ArenaChestCycle::Silver:
            return arena.SilverChest;
        case ArenaChestCycle::Wood:
            return arena.WoodChest;
        case ArenaChestCycle::Royal:
            return arena.RealChest;
        case ArenaChestCycle::Pro:
            return arena.SubscribeChest;
        case ArenaChestCycle::Ads:
            return arena.AdsChest;
        case ArenaChestCycle::Bonus:
            return arena.FreeChest;
    }
    throw engine::Error("there is no chest of the type " + std::to_string(static_cast<int>(type)));
}

void OfferRewards::ApplyReward(const RtsOfferReward& reward) {
    FromChest.clear();
    GoldFromChest = 0;
    for (const RtsOfferReward::Reward& one : reward.Rewards)
        switch (one.type) {
            case RtsOfferReward::Type::Soft:
                MetaMoneyController::Get().Add(one.count);
                break;
            case RtsOfferReward::Type::Hard:
                CrystalController::Get().Add(one.count);
                break;
            case RtsOfferReward::Type::Unit:
                UnitsCards::AddUnitCard(one.id, one.count);
                break;
            case RtsOfferReward::Type::Chest:
                OpenChest(static_cast<ArenaChestCycle>(one.id), false);
                break;
        }
}

void OfferRewards::GiveChest(ArenaChestCycle type) {
    OpenChest(type, false);
    onGiven.Raise();
}

void OfferRewards::OpenChestWithId(std::int64_t idChest, bool isShop) {
    RewardChestData chest(idChest, isShop);
    const std::vector<ItemFromChest>* cards = chest.OpenChest(CurrentArena().League);
    GoldFromChest = chest.ChestModel().Gold;
    ChestType = chest.Type();
    FromChest.clear();
    for (const ItemFromChest& item : cards ? *cards : std::vector<ItemFromChest>()) {
        const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(item.idUnit);
        FromChest.push_back({item.countCards, item.idUnit, unit && !unit->IsOpenUnit()});
        UnitsCards::AddUnitCard(item.idUnit, item.countCards);
    }
    QuestsManager::Get().AddProgress(QuestType::openAnyChest);
}

}  // namespace game
