/*
 * Puts together the list of products for the store and hands over what the player has paid for.
 * Start collects the products from the configuration, the offers and the battle passes, adds the
 * invokers, and calls Init last. BuyProduct checks that there is something to give before it
 * passes the order to the store manager. ShopItemPurchased then finds the invoker by the kind that
 * GoodsOf has written into the goods, and lets it deliver them. SetSubscription keeps the profile,
 * the save and the listeners in step.
 */
#include "game/goods/shop/ShopUtil.h"

#include <algorithm>
#include <memory>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/analytics/EventParameters.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/goods/CrystalController.h"
#include "game/goods/shop/PurchaseInvokers.h"
#include "game/goods/shop/RtsOfferFactory.h"
#include "game/goods/shop/RtsOfferLifetimeManager.h"
#include "game/players/LocalPlayerRts.h"
#include "game/progress/Saves.h"
#include "game/start/SceneLoader.h"

namespace game {

using foundation::Block;
using foundation::FailBlock;
using framework::ZELKShopItem;

namespace {

// The casts rely on the configuration using the same numbers for product types as
// framework::ProductType.
std::shared_ptr<ZELKShopItem> ShoppingItem(const ShopItemsModel& model) {
    auto item = std::make_shared<ZELKShopItem>();
    item->Id = static_cast<int>(model.Id);
    item->IapName = model.Iap;
    item->DefaultPrice = model.PriceDefault;
    item->DollarEquivalent = static_cast<double>(model.Equivalent);
    item->Type = static_cast<framework::ProductType>(model.ProductType);
    return item;
}

// Shows the loading screen until the store has answered, but not for long: some payments take days, and the player must
// be able to go on. It is shown for a moment at least, so that the second of two quick taps buys nothing. The caller
// sets the result to true when the store has answered.
std::shared_ptr<bool> ShowLoader() {
    constexpr double patience = 15, quickTap = 0.25;  // seconds
    // The flag is shared, because the loader's condition and the store's callbacks both outlive
    // this function.
    auto isAnswered = std::make_shared<bool>(false);
    SceneLoader::Get().ShowLoader(LoaderType::Simple, [isAnswered, begun = engine::Clock::Get().RealTime()] {
        // An answer after 0.1 s lets the loader go at 0.25 s, an answer after 3 s at the next
        // check, and without an answer it goes at 15 s.
        return engine::Clock::Get().RealTime() - begun >= (*isAnswered ? quickTap : patience);
    });
    return isAnswered;
}

constexpr const char *subscribedKey = "subscribe", *subscriptionKey = "subscribe_product";

// Older saves don't contain the product's name.
std::string SavedSubscription() {
    // An empty result means that there is no subscription, which is also how SetSubscription
    // understands an empty name.
    const Saves& saves = Saves::Get();
    if (!saves.GetBoolean(subscribedKey))
        return {};
    const auto& items = P::Get().config->Collections.ShopItemsModel;
    // The first subscription in today's configuration stands in for a name that the save lacks.
    const auto sold = std::ranges::find(items, static_cast<int>(framework::ProductType::Subscription),
                                        [](const auto& model) { return static_cast<int>(model.ProductType); });
    // The last resort must not be empty, or a subscriber would count as having no subscription.
    return saves.GetString(subscriptionKey, sold == items.end() ? "a subscription" : sold->Iap);
}

foundation::PBigInteger CrystalsNow() { return CrystalController::Get().DirectValue(); }

}  // namespace

void ShopUtil::Start() {
    ShopItems items;
    // The products on sale come first, so if the shipped configuration has the same Iap with
    // another price, the item made here stays and the shipped one is skipped.
    for (const ShopItemsModel& model : P::Get().config->Collections.ShopItemsModel)
        items.push_back(ShoppingItem(model));
    // Adds the shipped products that are no longer sold. Nobody sees them, but a player may have ordered one and pay in
    // cash days later.
    for (const ShopItemsModel& model : ShippedConfig().Collections.ShopItemsModel)
        if (std::ranges::find(items, model.Iap, &ZELKShopItem::IapName) == items.end())
            items.push_back(ShoppingItem(model));
    // The game may run without this feature or the battle pass, and then their products are simply
    // left out.
    if (auto* offers = framework::QNGC::Feature<framework::OffersFeature>()) {
        offers->Initialize({.OfferFactory = std::make_shared<RtsOfferFactory>(),
                            .LifetimeManager = std::make_shared<RtsOfferLifetimeManager>()});
        items.insert(items.end(), offers->Storage().ShopItems().begin(), offers->Storage().ShopItems().end());
    }
    // Items of former passes join the list as well as those of the current one. Unlike the shipped
    // products, they are added without a search for duplicates.
    if (const auto* passes = framework::QNGC::Feature<framework::BattlePassFeature>())
        for (const auto* sold : {&passes->BattlePassShopItemList(), &passes->FormerShopItemList()})
            items.insert(items.end(), sold->begin(), sold->end());
    // InvokerOf takes the first invoker that accepts a name, so this order decides if two of them
    // accept the same product.
    AddPurchaseInvoker(std::make_unique<BuyCrystalInvoker>());
    AddPurchaseInvoker(std::make_unique<BuyChestInvoker>());
    AddPurchaseInvoker(std::make_unique<BuyOfferInvoker>());
    AddPurchaseInvoker(std::make_unique<BuySubscriptionInvoker>());
    AddPurchaseInvoker(std::make_unique<BuyCampaignInvoker>());
    AddPurchaseInvoker(std::make_unique<BuyPassInvoker>());
    RegisterCrystals();
    LocalPlayerRts::Get().UpdateSubscriptionId(SavedSubscription());  // used until the app store has answered
    // This comes last, so that the invokers are in place before the store manager gets the
    // products and can report a purchase.
    Init(std::move(items));
}

// Registers the crystals, so that daily and purchase reports contain their number.
void ShopUtil::RegisterCrystals() {
    constexpr int id = 1;
    // The handler below keeps this plain pointer, so the currency must live as long as the
    // connection.
    framework::ShopCurrency* crystals =
        CreateCurrency(id, std::make_unique<foundation::PBigInteger>(CrystalsNow()), "crystal", false, true);
    // Each update replaces the whole value with the current balance instead of adding a
    // difference, so a missed update does no lasting harm.
    CrystalController::Get().onUpdateView.Connect(this, [crystals] { crystals->ReplaceValue(CrystalsNow(), {}); });
}

void ShopUtil::AddPurchaseInvoker(std::unique_ptr<IPurchaseInvoker> invoker) {
    purchaseInvokers.push_back(std::move(invoker));
}

// Returns null if no invoker accepts the product. The invoker still belongs to purchaseInvokers;
// adding others later moves only the owning pointers, so the result stays valid.
IPurchaseInvoker* ShopUtil::InvokerOf(const std::string& iapName) const {
    const auto found =
        std::ranges::find_if(purchaseInvokers, [&](const auto& one) { return one->CheckUseInApp(iapName); });
    return found == purchaseInvokers.end() ? nullptr : found->get();
}

void ShopUtil::BuyProduct(const std::string& nameProduct, Block<> onSuccess, FailBlock onFail,
                          const std::string& additionalInfo, const std::string& source) {
    const auto item = FindShopItemByIapName(nameProduct);
    // The goods are null in two cases: no invoker accepts the product, or the invoker has nothing
    // to give for this additionalInfo.
    if (!item || GoodsOf(*item, additionalInfo).is_null()) {  // don't sell what can't be given
        engine::Log(engine::LogLevel::Error, "The game has nothing to give for the product " + nameProduct);
        ShowToast(framework::NotificationType::Warning, "PURCHASE_FAILED");
        return onFail(-1, {});
    }
    // The loader starts after the check above, so a refused product never shows it. From here on,
    // each callback must set the flag, or the player would wait the full 15 seconds.
    const auto isAnswered = ShowLoader();
    PurchaseShopItem(
        item,
        [onSuccess, isAnswered](const framework::ZELKPurchaseResult&) {
            *isAnswered = true;
            // This also runs if the answer comes after the loader has given up, so the caller
            // can't assume that the player is still on the same screen.
            onSuccess();
        },
        [onFail, isAnswered] {
            engine::Log(engine::LogLevel::Info, "cancel buy");
            *isAnswered = true;
            onFail(-1, {});
        },
        [onFail, isAnswered](std::int64_t code, const std::string& message) {
            engine::Log(engine::LogLevel::Warning, "fail buy, code: " + std::to_string(code) + ", message: " + message);
            *isAnswered = true;
            onFail(-1, {});
        },
        framework::ZELKPurchaseAdditionalData(source), {}, additionalInfo);
}

void ShopUtil::RestoreIOSSubs(Block<> success) {
    const auto isAnswered = ShowLoader();
    // If restoring fails, only the loader is released, and the caller hears nothing.
    RestorePurchases(
        [success, isAnswered] {
            *isAnswered = true;
            success();
        },
        [isAnswered](auto...) { *isAnswered = true; });
}

std::string ShopUtil::PriceOf(const std::string& nameProduct) const {
    const auto item = FindShopItemByIapName(nameProduct);
    // An unknown product has an empty price, which callers must be ready to show.
    return item ? item->LocalizedPrice() : std::string();
}

// Describes what the product gives at this moment, or returns null if it gives nothing.
engine::Json ShopUtil::GoodsOf(const ZELKShopItem& shopItem, const std::string& additionalInfo) const {
    const IPurchaseInvoker* invoker = InvokerOf(shopItem.IapName);
    const std::optional<PaidGoods> goods = invoker ? invoker->GoodsOf(shopItem.IapName, additionalInfo) : std::nullopt;
    if (!goods)
        return {};
    engine::Json noted = engine::WriteRecord(*goods);
    // With the kind noted, ShopItemPurchased finds the invoker without asking which one accepts
    // the product's name at that time.
    noted["kind"] = invoker->Kind();
    return noted;
}

bool ShopUtil::ShopItemPurchased(const ZELKShopItem& shopItem, const std::string& additionalInfo, bool isPending,
                                 const engine::Json& goods) {
    // Goods that come with the purchase take precedence over today's. If they say 500 crystals and
    // the configuration now gives 400, the player gets 500.
    const engine::Json today = goods.is_object() ? engine::Json() : GoodsOf(shopItem, additionalInfo);
    const engine::JsonView from(goods.is_object() ? goods : today);
    const auto invoker = std::ranges::find(purchaseInvokers, from["kind"].Text(),
                                           [](const auto& one) { return std::string(one->Kind()); });
    // Without a known kind nothing is given, the player isn't marked as paying, and the result is
    // false.
    if (invoker == purchaseInvokers.end())
        return false;
    PaidGoods paid;
    engine::ReadRecord(from, paid, "goods");
    (*invoker)->SuccessInvoke(shopItem.IapName, paid, isPending);
    // This is set for pending purchases too, as isPending only goes to the invoker.
    Saves::Get().PutBoolean(Saves::hasPaid, true);
    engine::Log(engine::LogLevel::Info, "success buy");
    return true;
}

void ShopUtil::OnActiveSubscriptionsCome(const std::vector<std::string>& iapNames) {
    // Only the first product counts if several subscriptions are active, and an empty list ends
    // the subscription.
    SetSubscription(iapNames.empty() ? std::string() : iapNames.front());
}

bool ShopUtil::Subscribed() const { return LocalPlayerRts::Get().HasSubscription(); }

void ShopUtil::SetSubscription(const std::string& iapName) {
    LocalPlayerRts::Get().UpdateSubscriptionId(iapName);
    // Read back from the profile just updated, so that the save and the listeners get the same
    // answer as callers of Subscribed.
    const bool now = Subscribed();
    // The key exists only for players who have ever subscribed.
    if (Saves& saves = Saves::Get(); now || saves.HasKey(subscribedKey)) {
        // When a subscription ends, the keys stay with false and an empty name, so
        // SavedSubscription returns an empty name at the next start.
        saves.PutBoolean(subscribedKey, now);
        saves.PutString(subscriptionKey, iapName);
    }
    // Raised at each call, even if nothing has changed, so listeners must bear repeated values.
    // The profile and the save are up to date by then.
    UpdateSubscription.Raise(now);
    if (const auto* clans = framework::ClanCore::Find(); clans && clans->PlayerBadges())
        clans->PlayerBadges()->ActivateSubscriptionCheck();
}

}  // namespace game
