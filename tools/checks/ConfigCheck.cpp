#include "tools/checks/ConfigCheck.h"

#include <algorithm>
#include <set>

#include "engine/motion/SkeletonData.h"
#include "engine/picture/Sprite.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/goods/shop/PurchaseInvokers.h"

namespace tools {

using namespace game;

void ConfigCheck::Run() {
    const Config& config = *P::Get().config;
    file = "config.json";
    CheckRecord(config);
    CheckAges(config);
    CheckChests(config);
    CheckStore(config);
    const Collections& all = config.Collections;
    for (const BotDeckPool& card : all.BotDeckPoolUnit)
        CheckUnitId(card.IdUnit, "bot_deck_pool_unit");
    for (const BotDeckPool& card : all.BotDeckPoolTowers)
        CheckUnitId(card.IdUnit, "bot_deck_pool_towers");
    for (const std::int64_t id : config.Data.OrderBotUpgradeId)
        if (!MainGameData::Get().FindUpgradeById(static_cast<int>(id)))
            Say("order_bot_upgrade_id", "no upgrade has the idObject " + std::to_string(id));
    for (const char* name : {"attack_archer", "attack_castle", "attack_melee", "attack_wizard", "hp_archer",
                             "hp_castle", "hp_wizard", "hp_melee", "gold_from_enemy"})
        if (std::ranges::find(all.PerkModel, name, &PerkModel::NamePerk) == all.PerkModel.end())
            Say("perk_model", std::string("has no levels for ") + name);
}

void ConfigCheck::CheckAges(const Config& config) {
    const auto& ages = config.Collections.CastleAgesModel;
    for (std::size_t i = 0; i < ages.size(); ++i) {
        const std::string age = At("castle_ages_model", i);
        for (const std::int64_t id : ages[i].LockUnits)
            CheckUnitId(id, age + ".lock_units");
        for (const LockUpgrade& lock : ages[i].LockUpgrade)
            if (!MainGameData::Get().FindUpgradeById(static_cast<int>(lock.IdUpgrade)))
                Say(age + ".lock_upgrade", "no upgrade has the idObject " + std::to_string(lock.IdUpgrade));
    }
}

void ConfigCheck::CheckChests(const Config& config) {
    const Collections& all = config.Collections;
    std::set<std::int64_t> ids;
    for (std::size_t i = 0; i < all.RewardChests.size(); ++i) {
        const RewardChest& chest = all.RewardChests[i];
        const std::string field = At("reward_chests", i);
        Unique(ids, chest.Id, field + ".id");
        for (const CardsByDefault& card : chest.CardsByDefault)
            CheckUnitId(card.IdCard, field + ".cards_by_default");
        try {
            MainGameData::Get().chestsData->GetChestDataByType(chest.Type);
        } catch (const std::exception& error) {
            Say(field + ".type", error.what());
        }
    }
    const SpeedUpChest& sooner = config.Data.SpeedUpChest;
    if (sooner.SubTimeSpeed < sooner.AdsCount * sooner.AdsTimeSpeed)
        Say("speed_up_chest.sub_time_speed", "knights wait longer than players who watch all films");
    for (const std::int64_t id : all.ArenaChestDefaultCycle)
        if (!config.FindChest(id))
            Say("arena_chest_default_cycle", "there is no chest " + std::to_string(id));

    for (const PoolCards* pool : {&all.PoolCards, &all.PoolCardsShop}) {
        const std::string field = pool == &all.PoolCards ? "pool_cards" : "pool_cards_shop";
        std::set<std::int64_t> cards;
        for (const auto* rare : {&pool->CommonCards, &pool->EpicCards, &pool->LegendaryCards})
            for (const Card& card : *rare) {
                CheckUnitId(card.IdUnit, field);
                Unique(cards, card.IdUnit, field);  // each card has only one rarity
            }
        for (const auto& model : MainGameData::Get().unitsModel())
            if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(model.get());
                card && card->isShowInCaserne && !card->upgradeRef.NameObject().empty() &&
                !cards.contains(card->idObject))
                Say(field, "no chest or shop can contain a card of " + card->name + " (" +
                               std::to_string(card->idObject) + ")");
    }

    file = "Chests.json";
    std::set<std::int64_t> kinds;
    for (const ChestData& chest : MainGameData::Get().chestsData->Chests()) {
        Unique(kinds, static_cast<int>(static_cast<ArenaChestCycle>(chest.type)), "chests.type");
        CheckText(chest.nameLocalizationKey, "nameLocalizationKey");
        CheckText(chest.descLocalizationKey, "descLocalizationKey");
        CheckAsset<engine::Sprite>(chest.sprite, "sprite");
        CheckAsset<engine::SkeletonData>(chest.spine, "spine");
    }
    file = "config.json";
}

void ConfigCheck::CheckStore(const Config& config) {
    const Collections& all = config.Collections;
    std::set<std::int64_t> products, packs;
    for (const ShopItemsModel& product : all.ShopItemsModel) {
        Unique(products, product.Id, "shop_items_model.id");
        if (!BuyCrystalInvoker().CheckUseInApp(product.Iap) && !BuyChestInvoker().CheckUseInApp(product.Iap) &&
            !BuySubscriptionInvoker().CheckUseInApp(product.Iap) && !BuyCampaignInvoker().CheckUseInApp(product.Iap))
            Say("shop_items_model", "the game has nothing to give for " + product.Iap);
    }
    for (const StoreItem& pack : all.StoreItems) {
        Unique(packs, pack.Id, "store_items.id");
        if (pack.Price == 0 && !products.contains(pack.IdShopItem))
            Say("store_items", "pack " + std::to_string(pack.Id) +
                                   " costs nothing: it needs a price in crystals or an "
                                   "id_shop_item of shop_items_model");
    }
}

}  // namespace tools
