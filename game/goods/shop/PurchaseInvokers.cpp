/*
 * Recognises each kind of product by its name, finds out what it contains and gives that to the
 * player. GoodsOf fixes the goods, and SuccessInvoke later works from that record, so a changed
 * config doesn't change what was paid for. Crystals, chests and offers go through HandOut.
 * Subscriptions and the campaign only set a right, and a pass is unlocked in the battle pass
 * feature.
 */
#include "game/goods/shop/PurchaseInvokers.h"

#include <algorithm>
#include <string_view>

#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/RewardAlert.h"
#include "game/arena/SeasonPass.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/goods/CrystalController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/progress/Saves.h"

namespace game {

using framework::BattlePassFeature;
using framework::Offer;
using framework::OffersFeature;

// Product names begin with the application's name, so this only compares their ends.
static bool EndsWithAny(const std::string& inApp, std::initializer_list<std::string_view> suffixes) {
    // The whole suffix must fit, so a name that ends in .iap.cr50 isn't taken for .iap.cr5.
    return std::any_of(suffixes.begin(), suffixes.end(),
                       [&](std::string_view suffix) { return inApp.ends_with(suffix); });
}

bool BuyCrystalInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.cr2", ".iap.cr5", ".iap.cr10", ".iap.cr25", ".iap.cr50", ".iap.cr100"});
}

// Goes from the product's name to a shop item and from its id to the store item that holds the
// amount. The first pair that fits decides; 0 means that there is none.
static std::int64_t CrystalsFor(const std::string& inApp, const Collections& goods) {
    for (const ShopItemsModel& model : goods.ShopItemsModel)
        for (const StoreItem& item : goods.StoreItems)
            if (model.Iap == inApp && item.IdShopItem == model.Id)
                return item.Value;
    return 0;
}

std::optional<PaidGoods> BuyCrystalInvoker::GoodsOf(const std::string& inApp, const std::string&) const {
    std::int64_t crystals = CrystalsFor(inApp, P::Get().config->Collections);
    // The config in use goes first. If it doesn't know the product, or has no positive amount for
    // it, the shipped one is asked. Without an amount there too, the result is empty and the
    // product can't be bought.
    if (crystals <= 0)
        crystals = CrystalsFor(inApp, ShippedConfig().Collections);
    return crystals > 0 ? std::optional(PaidGoods{.rewards = {{Reward::Crystals, 0, crystals}}}) : std::nullopt;
}

// Gives the goods to the player. If he is waiting in the shop, he sees the chests there. For a payment that arrives
// later, an alert says what he has got.
static void HandOut(const PaidGoods& goods, bool isFromPending) {
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    // A direct purchase also takes the way of the alerts while something blocks prizes. Without
    // the alerts feature nothing can block them, so the goods are shown at once.
    if (!isFromPending && !(alerts && alerts->HasBlockers(framework::AlertKinds::Prize))) {
        OfferRewards::Get().GiveAtOnce(goods.rewards);
        return;
    }
    // Give runs once, before the loop, so the goods are given even if there is no alerts feature;
    // only the messages are left out then.
    for (const RewardData& one : OfferRewards::Get().Give(goods.rewards))
        if (alerts)
            alerts->AddAlert(std::make_shared<framework::RewardAlert>(one.icon, one.name, one.count));
}

void BuyCrystalInvoker::SuccessInvoke(const std::string&, const PaidGoods& goods, bool isFromPending) {
    HandOut(goods, isFromPending);
}

bool BuyChestInvoker::CheckUseInApp(const std::string& inApp) const { return EndsWithAny(inApp, {".iap.ch8"}); }

std::optional<PaidGoods> BuyChestInvoker::GoodsOf(const std::string&, const std::string&) const {
    // The name isn't needed, because CheckUseInApp accepts a single chest product.
    return PaidGoods{.rewards = {{Reward::Chest, static_cast<int>(ArenaChestCycle::Royal)}}};
}

void BuyChestInvoker::SuccessInvoke(const std::string&, const PaidGoods& goods, bool isFromPending) {
    HandOut(goods, isFromPending);
}

bool BuySubscriptionInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.sub10"});
}

void BuySubscriptionInvoker::SuccessInvoke(const std::string& inApp, const PaidGoods&, bool) {
    // The right follows from the product's name. The goods are empty, because this class keeps the
    // GoodsOf of its base.
    ShopUtil::Get().SetSubscription(inApp);
}

bool BuyCampaignInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.campaign1"});
}

void BuyCampaignInvoker::SuccessInvoke(const std::string&, const PaidGoods&, bool) {
    // Saved before the event is raised, so that a listener that reads the flag finds the campaign
    // bought.
    Saves::Get().PutBoolean(boughtKey, true);
    ShopUtil::Get().UpdateCampaign.Raise(true);
}

// Searches the items on sale, then the former ones, so that a payment for a pass that is no longer
// sold is still recognised. Null if the feature is off or no item has this product.
static framework::BattlePassInstance* PassSoldAs(const std::string& inApp) {
    const auto* passes = framework::QNGC::Feature<BattlePassFeature>();
    if (passes)
        for (const auto* sold : {&passes->BattlePassShopItemList(), &passes->FormerShopItemList()})
            for (const auto& item : *sold)
                if (item->IapName == inApp)
                    return passes->GetBattlePassInstance(item->Id);
    return nullptr;
}

bool BuyPassInvoker::CheckUseInApp(const std::string& inApp) const { return PassSoldAs(inApp); }

std::optional<PaidGoods> BuyPassInvoker::GoodsOf(const std::string& inApp, const std::string&) const {
    const framework::BattlePassInstance* pass = PassSoldAs(inApp);
    // If the product's pass isn't found or hasn't started, the running one is promised instead. If
    // none is running, the name stays empty, but the purchase is still possible.
    if (!pass || !pass->GetBattlePassStarted())
        pass = SeasonPass::Running();
    return PaidGoods{.pass = pass ? BattlePassFeature::NameOf(*pass) : framework::PassName()};
}

void BuyPassInvoker::SuccessInvoke(const std::string&, const PaidGoods& goods, bool isFromPending) {
    BattlePassFeature& passes = *framework::QNGC::Feature<BattlePassFeature>();
    const framework::BattlePassInstance* running = SeasonPass::Running();
    // The attempts run in this order and stop at the first success. If pass A was paid for and B
    // is running, A is tried, then B, and only if both refuse does OpenNext run. The alert belongs
    // to the first two cases and is shown only for a late payment.
    if (!passes.SetPurchased(goods.pass) && !(running && passes.SetPurchased(BattlePassFeature::NameOf(*running))))
        SeasonPass::OpenNext();
    else if (isFromPending)
        framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
            std::make_shared<framework::BattlePassPurchasedAlert>());
}

bool BuyOfferInvoker::CheckUseInApp(const std::string& inApp) const {
    const auto* offers = framework::QNGC::Feature<OffersFeature>();
    return offers && std::any_of(offers->Storage().ShopItems().begin(), offers->Storage().ShopItems().end(),
                                 [&](const auto& item) { return item->IapName == inApp; });
}

// Finds the offer's item by the product that was paid for. The player may belong to another group of buyers by now.
static const framework::OfferItem* ItemSoldAs(const framework::OfferStorage& storage, const Offer& offer,
                                              const std::string& inApp) {
    // An item knows only the name of a shop item, and the shop item knows the product, so both
    // must fit. All shop items are searched, not just those for the player's group.
    const auto item = std::ranges::find_if(offer.Items(), [&](const framework::OfferItem& one) {
        return std::ranges::any_of(storage.ShopItems(), [&](const auto& product) {
            return product->Name == one.ShopItemName && product->IapName == inApp;
        });
    });
    return item == offer.Items().end() ? nullptr : &*item;
}

// An offer with this id wins wherever it stands; the first one with the product is only remembered
// meanwhile. If A and B are sold as the same product, the id of B gives B, although A was seen
// first, and an unknown id gives A. Current offers come before former ones.
static const Offer* FindOffer(const framework::OfferStorage& storage, const std::string& inApp, const std::string& id) {
    const Offer* first = nullptr;
    for (const auto* offers : {&storage.Offers(), &storage.FormerOffers()})
        for (const auto& offer : *offers) {
            if (offer->Id == id)
                return offer.get();
            if (!first && ItemSoldAs(storage, *offer, inApp))
                first = offer.get();
        }
    return first;
}

std::optional<PaidGoods> BuyOfferInvoker::GoodsOf(const std::string& inApp, const std::string& additionalInfo) const {
    const framework::OfferStorage& storage = framework::QNGC::Feature<OffersFeature>()->Storage();
    const Offer* offer = FindOffer(storage, inApp, additionalInfo);
    const framework::OfferItem* item = offer ? ItemSoldAs(storage, *offer, inApp) : nullptr;
    // A missing offer, a missing item and a reward of another type all end in null, and so in an
    // empty result that prevents the purchase.
    const auto* reward = item ? dynamic_cast<const RtsOfferReward*>(item->Reward.get()) : nullptr;
    return reward ? std::optional(PaidGoods{offer->Id, reward->Rewards}) : std::nullopt;
}

void BuyOfferInvoker::SuccessInvoke(const std::string&, const PaidGoods& goods, bool isFromPending) {
    RtsOffer::SetBought(goods.offer, goods.rewards);
    HandOut(goods, isFromPending);
    // Sent last, so that whatever reacts to it finds the offer marked as bought and its goods
    // handed out.
    framework::QNGC::Feature<OffersFeature>()->RegisterLifetimeEvent(framework::PurchaseLifetimeEvent(goods.offer));
}

}  // namespace game
