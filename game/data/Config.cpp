#include "game/data/Config.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"

namespace game {

void Config::Describe(engine::Archive& archive) {
    archive("product", Product)("version", Version)("data", Data)("collections", Collections);
}

void Config::Check() const {
    const auto need = [](bool isGood, const char* what) {
        if (!isGood)
            throw engine::Error(std::string("config.json: ") + what);
    };
    need(Data.OfflineGold.TimeCraft > 0, "the gold mine needs some time for its gold");
    need(!Data.OfflineGold.CraftGold.empty(), "the gold mine has no levels");
    need(!Collections.CastleAgesModel.empty(), "castles have no ages");
    need(!Collections.LockUpgradesByLevelTownhall.empty(), "the castle's strengths have no limits");
    need(!Collections.PerkModel.empty(), "there are no perks");
}

const ShopItemsModel* Config::FindShopItem(std::int64_t id) const {
    for (const ShopItemsModel& model : Collections.ShopItemsModel)
        if (model.Id == id)
            return &model;
    return nullptr;
}

const RewardChest* Config::FindChest(std::int64_t id) const {
    for (const RewardChest& chest : Collections.RewardChests)
        if (chest.Id == id)
            return &chest;
    return nullptr;
}

}  // namespace game
