#include "tools/checks/RewardsCheck.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/clans/data/ClanParams.h"
#include "framework/quests/battlepass/BattlePassConfig.h"
#include "game/arena/SeasonPass.h"
#include "game/clans/ClanPrizes.h"
#include "game/goods/shop/RtsOfferFactory.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "remote/clans/ClanBattles.h"

namespace tools {

using namespace game;
using framework::ContentFiles;

void RewardsCheck::Run() {
    CheckClanBattle();
    CheckPasses();
    CheckOffers();
}

void RewardsCheck::CheckRewards(const std::vector<Reward>& rewards, const std::string& field) {
    if (rewards.empty())
        Say(field, "has no rewards");
    for (const Reward& reward : rewards) {
        if (reward.count < 1)
            Say(field, "brings " + std::to_string(reward.count) + " of something");
        if (reward.kind == Reward::Cards)
            CheckUnitId(reward.id, field);
    }
}

void RewardsCheck::CheckClanBattle() {
    file = "clans.json";
    const auto clans = ContentFiles::Get().ReadParams<framework::ClanParams>(file);
    CheckRecord(clans);
    const framework::BattleDefaults& battle = clans.events.battle;
    for (const auto& [whose, places] :
         {std::pair("clan_", remote::mostClansOfABattle), {"hero_", battle.numberOfPersonalPrizes}})
        for (int place = 1; place <= places; ++place) {
            const std::string name = whose + std::to_string(place), prize = battle.GetAdditionalString(name);
            CheckRewards(prize.empty() ? std::vector<Reward>() : std::vector{ClanPrizes::RewardOf(prize)},
                         "events.battle.additional_info." + name);
        }
}

void RewardsCheck::CheckPasses() {
    file = "bp_defaults.json";
    const auto passes = ContentFiles::Get().ReadParams<framework::BattlePassConfig>(file);
    CheckRecord(passes);
    for (std::size_t i = 0; i < passes.BattlePassData.size(); ++i)
        for (std::size_t k = 0; k < passes.BattlePassData[i].StagesList.size(); ++k) {
            const framework::StageConfig& stage = passes.BattlePassData[i].StagesList[k];
            for (const auto& [name, rewards] : {std::pair("free", &stage.FreeReward), {"paid", &stage.PaidReward}}) {
                const auto reward = *rewards ? (*rewards)->BaseReward : std::nullopt;
                CheckRewards(reward ? SeasonPass::RewardsOf({reward->Type, reward->UnitId, reward->Count})
                                    : std::vector<Reward>(),
                             At("battle_pass_list", i) + "." + At("stages", k) + "." + name);
            }
        }
}

void RewardsCheck::CheckOffers() {
    file = "offers_defaults.json";
    const engine::Json all = engine::ParseJson(ContentFiles::Get().ReadText(file), file);
    const engine::JsonView config(all);
    std::set<std::string> products;
    for (const auto& [name, product] : config["iaps"].Items())
        products.insert(product["name"].Text());
    for (const auto& [name, data] : config["offers"].Items()) {
        const std::string id = data["id"].Text();
        try {
            const auto offer = RtsOfferFactory().CreateOffer(data.Tree());
            for (const framework::OfferItem& item : offer->Items()) {
                const auto* reward = dynamic_cast<const RtsOfferReward*>(item.Reward.get());
                CheckRewards(reward ? reward->Rewards : std::vector<Reward>(), id);
                if (item.BoundToShopItem() && !products.contains(item.ShopItemName))
                    Say(id, "iaps has no " + item.ShopItemName);
            }
        } catch (const std::exception& error) {
            Say(id, error.what());
        }
    }
}

}  // namespace tools
