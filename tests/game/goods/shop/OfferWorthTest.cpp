#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <vector>

#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/purchases/PurchaseShopItemExtensions.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/chests/PoolCardData.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/chests/RewardChestData.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

// Computes what the contents of an offer would cost in the shop.
class OfferWorthTest : public framework::StartedGame {
public:
    static const Collections& Shop() { return P::Get().config->Collections; }

    static double DollarsFor(double crystals) {  // at the price of the pack with the dearest crystals
        double dearest = 0;
        for (const StoreItem& pack : Shop().StoreItems)
            if (const ShopItemsModel* product = P::Get().config->FindShopItem(pack.IdShopItem))
                dearest = std::max(dearest, Dollars(product->PriceDefault) / static_cast<double>(pack.Value));
        return crystals * dearest;
    }
    static double CrystalsFor(std::int64_t gold) {
        constexpr std::int64_t step = 100;
        std::vector<double> least{0};
        while (static_cast<std::int64_t>(least.size() - 1) * step < gold) {
            double best = 1e9;
            for (const StoreItem& pack : Shop().StoreItems)
                if (pack.Price > 0)
                    best = std::min(best, static_cast<double>(pack.Price) +
                                              least[static_cast<std::size_t>(std::max<std::int64_t>(
                                                  0, static_cast<std::int64_t>(least.size()) - pack.Value / step))]);
            least.push_back(best);
        }
        return least.back();
    }
    static double Dollars(const std::string& price) { return std::atof(price.substr(price.find('$') + 1).c_str()); }

    static double WorthOf(const std::vector<Reward>& rewards) {
        double crystals = 0, dollars = 0;
        std::int64_t gold = 0;
        for (const Reward& reward : rewards)
            if (reward.kind == Reward::Gold) {
                gold += reward.count;
            } else if (reward.kind == Reward::Crystals) {
                crystals += static_cast<double>(reward.count);
            } else if (reward.kind == Reward::Cards) {
                RareTypeUnits rare;
                PoolCardData(true, true).GetRareUnit(reward.id, rare);
                const auto sold = std::ranges::find_if(Shop().ForSaleUnits, [&](const ForSale& one) {
                    return one.Rare == static_cast<int>(rare) && one.Currency == static_cast<int>(CurrencyType::Gold);
                });
                gold += sold->Price * reward.count / sold->CountCards;
            } else if (reward.id == static_cast<int>(ArenaChestCycle::Royal)) {
                constexpr int royalChest = 7;
                dollars += Dollars(P::Get().config->FindShopItem(royalChest)->PriceDefault);
            } else {
                const auto type = static_cast<ArenaChestCycle>(reward.id);
                for (const auto& chest : Shop().PriceRewardChestType)
                    crystals += chest.Type == type ? static_cast<double>(chest.Price) : 0;
            }
        return dollars + DollarsFor(crystals + CrystalsFor(gold));
    }
};

TEST_F(OfferWorthTest, TheCrossedOutPriceIsNoMoreThanTheShopAsks) {
    const framework::OfferStorage& offers = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    ASSERT_FALSE(offers.Offers().empty());
    for (const auto& offer : offers.Offers())
        for (const framework::OfferItem& item : offer->Items()) {
            const auto product = offers.FindShopItemByName(item.ShopItemName);
            const std::string before = framework::PurchaseShopItemExtensions::ReplaceLocalizedPriceWithMultiplier(
                product.get(), product->Discount.value_or(0) + 1);
            EXPECT_GT(Dollars(before), Dollars(product->DefaultPrice)) << offer->Id;
            EXPECT_GE(WorthOf(dynamic_cast<const RtsOfferReward&>(*item.Reward).Rewards), Dollars(before)) << offer->Id;
        }
}

}  // namespace
}  // namespace game
