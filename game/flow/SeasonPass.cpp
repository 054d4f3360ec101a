#include "game/flow/SeasonPass.h"

#include <algorithm>
#include <string>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "framework/core/QNGC.h"
#include "framework/quests/BattlePassFeature.h"
#include "game/data/ArenaChestCycle.h"
#include "game/data/MainGameData.h"
#include "game/flow/CrystalController.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/Saves.h"
#include "game/flow/UnitsCards.h"
#include "game/flow/shop/OfferRewards.h"
#include "game/flow/shop/ShopUtil.h"

namespace game::SeasonPass {

using framework::BattlePassFeature;
using framework::ZELKShopItem;

static BattlePassFeature* Passes() { return framework::QNGC::Feature<BattlePassFeature>(); }

framework::BattlePassInstance* Running() { return Passes() ? Passes()->Running() : nullptr; }

void Begin() {
    constexpr const char* lastKey = "last_triggered_bp_id";
    if (!Passes() || Passes()->BattlePassShopItemList().empty() || Running())
        return;
    const std::vector<ZELKShopItem>& all = Passes()->BattlePassShopItemList();
    auto next = std::ranges::find(all, Saves::Get().GetInt(lastKey, all.back().Id), &ZELKShopItem::Id);
    if (next == all.end() || ++next == all.end())
        next = all.begin();
    framework::BattlePassInstance* pass = Passes()->GetBattlePassInstance(next->Id);
    if (!pass)
        return engine::Log(engine::LogLevel::Error, "there is a product, but no pass " + std::to_string(next->Id));
    pass->TriggerBattlePass();
    Saves::Get().PutInt(lastKey, next->Id);
    Saves::Get().Save();
}

const ModelSpawnMapObject* CardOf(int rewardType, int unitId) {
    const bool isCards = rewardType >= static_cast<int>(BattleRewardType::UnitRare) &&
                         rewardType <= static_cast<int>(BattleRewardType::UnitLegend);
    return isCards ? MainGameData::Get().FindUnitOrBuildingModelById(unitId) : nullptr;
}

static void GiveCards(int unitId, int count) {
    if (!MainGameData::Get().FindUnitOrBuildingModelById(unitId))
        throw engine::Error("the season's pass gives cards of a unit that nobody knows: " + std::to_string(unitId));
    UnitsCards::AddUnitCard(unitId, count);
}

void Give(const framework::BattlePassRewardInfo& reward) {
    switch (static_cast<BattleRewardType>(reward.Type)) {
        case BattleRewardType::Gold:
            MetaMoneyController::Get().Add(reward.Count);
            break;
        case BattleRewardType::Crystal:
            CrystalController::Get().Add(reward.Count);
            break;
        case BattleRewardType::WoodChest:
            OfferRewards::Get().GiveChest(ArenaChestCycle::Wood);
            break;
        case BattleRewardType::SilverChest:
            OfferRewards::Get().GiveChest(ArenaChestCycle::Silver);
            break;
        case BattleRewardType::GoldChest:
            OfferRewards::Get().GiveChest(ArenaChestCycle::Gold);
            break;
        case BattleRewardType::RoyalChest:
            OfferRewards::Get().GiveChest(ArenaChestCycle::Royal);
            break;
        case BattleRewardType::UnitRare:
        case BattleRewardType::UnitEpic:
        case BattleRewardType::UnitLegend:
            GiveCards(reward.Id, static_cast<int>(reward.Count));
            break;
    }
    Saves::Get().Save();
}

const ZELKShopItem* ProductOf(int passId) {
    if (!Passes())
        return nullptr;
    const std::vector<ZELKShopItem>& all = Passes()->BattlePassShopItemList();
    const auto found = std::ranges::find(all, passId, &ZELKShopItem::Id);
    return found == all.end() ? nullptr : &*found;
}

void Buy(int passId, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    const ZELKShopItem* product = ProductOf(passId);
    if (!product)
        return onFail(-1, {});
    ShopUtil::Get().BuyProduct(product->IapName, std::move(onSuccess), std::move(onFail), {}, "bp");
}

}  // namespace game::SeasonPass
