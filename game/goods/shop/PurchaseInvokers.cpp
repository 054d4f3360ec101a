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

using framework::Offer;
using framework::OffersFeature;

// Before these stands the name of the application.
static bool EndsWithAny(const std::string& inApp, std::initializer_list<std::string_view> suffixes) {
    return std::any_of(suffixes.begin(), suffixes.end(),
                       [&](std::string_view suffix) { return inApp.ends_with(suffix); });
}

bool BuyCrystalInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.cr2", ".iap.cr5", ".iap.cr10", ".iap.cr25", ".iap.cr50", ".iap.cr100"});
}

static std::int64_t CrystalsFor(const std::string& inApp, const Collections& goods) {
    for (const ShopItemsModel& model : goods.ShopItemsModel)
        for (const StoreItem& item : goods.StoreItems)
            if (model.Iap == inApp && item.IdShopItem == model.Id)
                return item.Value;
    return 0;
}

// The makers may have taken the pack back before his cash arrived.
bool BuyCrystalInvoker::SuccessInvoke(const std::string& inApp, const std::string&, bool) {
    std::int64_t crystals = CrystalsFor(inApp, P::Get().config->Collections);
    if (crystals <= 0)
        crystals = CrystalsFor(inApp, ShippedConfig().Collections);
    if (crystals > 0)
        CrystalController::Get().Add(crystals);
    return crystals > 0;
}

bool BuyChestInvoker::CheckUseInApp(const std::string& inApp) const { return EndsWithAny(inApp, {".iap.ch8"}); }

// Whoever waits for it in the shop sees his chests there.
static std::vector<RewardData> HandOut(const std::vector<Reward>& goods, bool isFromPending) {
    return isFromPending ? OfferRewards::Get().Give(goods) : OfferRewards::Get().HandOver(goods);
}

bool BuyChestInvoker::SuccessInvoke(const std::string& inApp, const std::string&, bool isFromPending) {
    HandOut({{Reward::Chest, static_cast<int>(ArenaChestCycle::Royal)}}, isFromPending);
    return true;
}

bool BuySubscriptionInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.sub10"});
}

bool BuySubscriptionInvoker::SuccessInvoke(const std::string& inApp, const std::string&, bool) {
    ShopUtil::Get().SetSubscription(inApp);
    return true;
}

bool BuyCampaignInvoker::CheckUseInApp(const std::string& inApp) const {
    return EndsWithAny(inApp, {".iap.campaign1"});
}

bool BuyCampaignInvoker::SuccessInvoke(const std::string&, const std::string&, bool) {
    Saves::Get().PutBoolean(boughtKey, true);
    ShopUtil::Get().UpdateCampaign.Raise(true);
    return true;
}

static framework::BattlePassInstance* PassSoldAs(const std::string& inApp) {
    const auto* passes = framework::QNGC::Feature<framework::BattlePassFeature>();
    if (passes)
        for (const auto* sold : {&passes->BattlePassShopItemList(), &passes->FormerShopItemList()})
            for (const auto& item : *sold)
                if (item->IapName == inApp)
                    return passes->GetBattlePassInstance(item->Id);
    return nullptr;
}

bool BuyPassInvoker::CheckUseInApp(const std::string& inApp) const { return PassSoldAs(inApp); }

bool BuyPassInvoker::SuccessInvoke(const std::string& inApp, const std::string&, bool isFromPending) {
    framework::BattlePassInstance* pass = PassSoldAs(inApp);
    if (!pass)
        return false;
    if (!pass->GetBattlePassStarted())  // its season has ended meanwhile
        pass = SeasonPass::Running();
    if (!pass || pass->Purchased()) {
        SeasonPass::OpenNext();
        return true;
    }
    pass->SetPurchased();
    if (isFromPending)
        framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
            std::make_shared<framework::BattlePassPurchasedAlert>());
    return true;
}

bool BuyOfferInvoker::CheckUseInApp(const std::string& inApp) const {
    const auto* offers = framework::QNGC::Feature<OffersFeature>();
    return offers && std::any_of(offers->Storage().ShopItems().begin(), offers->Storage().ShopItems().end(),
                                 [&](const auto& item) { return item->IapName == inApp; });
}

// What was paid for, whatever kind of buyer he is by now.
static const framework::OfferItem* ItemSoldAs(const framework::OfferStorage& storage, const Offer& offer,
                                              const std::string& inApp) {
    const auto item = std::ranges::find_if(offer.Items(), [&](const framework::OfferItem& one) {
        const auto product = storage.FindShopItemByName(one.ShopItemName);
        return product && product->IapName == inApp;
    });
    return item == offer.Items().end() ? nullptr : &*item;
}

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

bool BuyOfferInvoker::SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) {
    auto& offers = *framework::QNGC::Feature<OffersFeature>();
    const framework::OfferStorage& storage = offers.Storage();
    const auto* offer = dynamic_cast<const RtsOffer*>(FindOffer(storage, inApp, additionalInfo));
    if (!offer)
        return false;
    const framework::OfferItem* item = ItemSoldAs(storage, *offer, inApp);
    const auto* reward = item ? dynamic_cast<const RtsOfferReward*>(item->Reward.get()) : nullptr;
    if (!reward)
        return false;
    offer->SetBuy();
    const std::vector<RewardData> given = HandOut(reward->Rewards, isFromPending);
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    if (isFromPending && alerts)  // the offer's own screen is long gone
        for (const RewardData& one : given)
            alerts->AddAlert(std::make_shared<framework::RewardAlert>(one.icon, one.name, one.count));
    offers.RegisterLifetimeEvent(framework::PurchaseLifetimeEvent(offer->Id));
    return true;
}

}  // namespace game
