/*
 * Sells the shop's items, hands out what was paid for, and keeps the game's currencies and the
 * purchaser type. Init comes first, because it reads the saved state and sets the receiver of
 * deliveries before it opens the store. PurchaseShopItem notes what is being bought. A payment
 * then goes through PurchaseSucceeded and Deliver to the receiver, which calls HandOut, and the
 * purchase is confirmed last. WasGranted is asked before goods are given, because the store can
 * report the same purchase again.
 */
#include "framework/store/ZELKShoppingManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "engine/language/LetterCase.h"
#include "foundation/DateUtils.h"
#include "foundation/Logger.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/client/FailCode.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/save/interfaces/SaveBlocker.h"
#include "framework/store/IShopAnalytics.h"

namespace framework {

using foundation::Block;
using foundation::FailBlock;
namespace Logger = foundation::Logger;

namespace {

constexpr const char* tag = "ZELKShoppingManager";
// These three keys hold the queue on the device. A changed key loses the item that was being
// bought.
constexpr const char* idItemInQueue = "item_in_queue_id";
constexpr const char* iapItemInQueue = "item_in_queue_iap";
constexpr const char* additionalInfoItemInQueue = "item_in_queue_additional_info";
// Deliveries of the first kind go to the receiver set in Init. Notes of the second kind keep a
// purchase's content until ContentOf reads it.
constexpr const char *purchaseKind = "purchase", *begunKind = "begun_purchase";
constexpr const char* notStarted = "ZELK is not started yet. Call Start() before any other ZELK calls.";

// Without the backend, the player counts as a newbie.
PurchaserType TypeNow() {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    return backend ? backend->purchaser.GetPurchaserType() : PurchaserType::NEWBIE;
}

// SaveFeature must be present here and in DeviceList, since neither checks for null.
ISaveProvider* GameSave() { return QNGC::Feature<SaveFeature>()->SaveManager(); }
Deliveries& DeviceList() { return QNGC::Feature<SaveFeature>()->Deliveries(); }

// The ids of the notes about a started purchase. If the player starts a second one of the same product before he has
// paid for the first, it is noted under AgainId.
std::string BegunId(const std::string& iapName) { return begunKind + (" " + iapName); }
// For the product "gems", the notes are "begun_purchase gems" and "begun_purchase gems again".
std::string AgainId(const std::string& iapName) { return BegunId(iapName) + " again"; }

// The result points into the list of deliveries, so it must not be kept while notes are added or
// forgotten. Null means that there is no such note.
const Delivery* Noted(const std::string& id) {
    const std::vector<Delivery>& all = DeviceList().All();
    const auto found = std::ranges::find(all, id, &Delivery::id);
    return found == all.end() ? nullptr : &*found;
}

// The second note goes first if there is one, so the note of the first purchase remains.
void ForgetLastBegun(const std::string& iapName) {
    DeviceList().Forget(Noted(AgainId(iapName)) ? AgainId(iapName) : BegunId(iapName));
}

}  // namespace

// The key must stay "purchare_type", spelled like this, or the type in existing saves is not
// found.
void ZELKShoppingManager::State::Describe(engine::Archive& archive) {
    int type = static_cast<int>(currentPurchaserType);
    if (archive.Reading())  // older saves contain the type's name instead of its number
        archive("purchare_type", currentPurchaserType);
    else
        archive("purchare_type", type);
    archive("current_day", currentDay)("granted", granted);
    archive("purchases_state", purchases);
}

// The order matters. The state is read before a delivery can ask WasGranted, and the noted items
// are added before the receiver looks for them and before the store gets the list. Without the
// backend, there is no store to open, but the state is still loaded.
void ZELKShoppingManager::Init(ShopItems items) {
    shopItems = std::move(items);
    if (const auto* backend = QNGC::Feature<ZELKFeature>())
        purchases = backend->Purchases();
    ReadState();
    const engine::Preferences& device = engine::Preferences::Get();
    shopItemInQueue = {device.GetInt(idItemInQueue, -1), device.GetText(iapItemInQueue),
                       device.GetText(additionalInfoItemInQueue)};
    AddNotedItems();
    // Returns whether the goods were given; false if this manager no longer exists. The purchase
    // counts as pending unless the store module is waiting for this product right now.
    DeviceList().SetReceiver(purchaseKind, [self = engine::Ref(this)](const Delivery& purchase) {
        const engine::JsonView what(purchase.content);
        const std::string iapName = what["iap"].Text();
        return self && self->HandOut(self->FindShopItemByIapName(iapName).get(), purchase.id, what["info"].Text(),
                                     !self->purchases || !self->purchases->IsAwaited(iapName), what["goods"].Tree());
    });
    if (purchases)
        purchases->Initialize({shopItems.begin(), shopItems.end()}, {this, &ZELKShoppingManager::OnStoreOpened},
                              {this, &ZELKShoppingManager::OnStoreNotOpened});
}

// Adds the items of noted purchases that the shop no longer sells, because the player may still pay for them.
void ZELKShoppingManager::AddNotedItems() {
    // Notes without an item, such as those with ContentOf's short content, are skipped. If two
    // notes name the same product, the first adds its item and the second then finds it.
    for (const Delivery& one : DeviceList().All())
        if (const engine::JsonView noted = engine::JsonView(one.content)["item"];
            noted.IsObject() && !FindShopItemByIapName(noted["iap"].Text())) {
            auto item = std::make_shared<ZELKShopItem>();
            engine::ReadRecord(noted, *item, "deliveries");
            shopItems.push_back(std::move(item));
        }
}

// Notes no goods, so ShopItemPurchased gets an empty value for them.
engine::Json ZELKShoppingManager::GoodsOf(const ZELKShopItem&, const std::string&) const { return {}; }

// Stores the whole item with the note, so that the goods can be given later even if the shop has
// dropped the item or the queue has moved on to another one.
void ZELKShoppingManager::NoteGoods(const ZELKShopItem& shopItem, const std::string& additionalInfo) const {
    const bool isFirst = !Noted(BegunId(shopItem.IapName));
    DeviceList().Note({.id = isFirst ? BegunId(shopItem.IapName) : AgainId(shopItem.IapName),
                       .kind = begunKind,
                       .time = TimeModule::ActualTime(),
                       .content = {{"iap", shopItem.IapName},
                                   {"info", additionalInfo},
                                   {"item", engine::WriteRecord(shopItem)},
                                   {"goods", GoodsOf(shopItem, additionalInfo)}},
                       .isPaid = true});
}

// Prefers the later note. Without one, the content holds just the product and the queue's info,
// which is empty if the queue is about another product.
engine::Json ZELKShoppingManager::ContentOf(const std::string& iapName) const {
    const Delivery* again = Noted(AgainId(iapName));
    const Delivery* begun = again ? again : Noted(BegunId(iapName));
    return begun ? begun->content : engine::Json{{"iap", iapName}, {"info", AdditionalInfoFor(iapName)}};
}

void ZELKShoppingManager::OnStoreNotOpened(std::int64_t, const std::string&) { tasks.Start(OpenStoreLater()); }

// Tries again after ten seconds. A failure leads back to OnStoreNotOpened, which starts the next
// wait, so the tries go on until one succeeds.
engine::Task<> ZELKShoppingManager::OpenStoreLater() {
    constexpr float untilNextTry = 10;
    co_await engine::RealSeconds(untilNextTry);
    if (purchases)
        purchases->GetProductsInfo({}, {this, &ZELKShoppingManager::OnStoreNotOpened});
}

// Also registers this object with the save, which is why ToSaveData exists. A save without this
// part gets the present purchaser type at once, so the check below sends no event for it.
void ZELKShoppingManager::ReadState() {
    ISaveProvider& save = *GameSave();
    save.AddSaveable(this);
    if (const engine::Json* saved = save.GetSaveDataByKey(SaveKey()))
        try {
            // Older versions kept the purchases only on the device.
            if (purchases && !saved->contains("purchases_state"))
                state.purchases = *purchases->ModuleState();
            engine::ReadRecord(engine::JsonView(*saved), state, SaveKey());
        } catch (const std::exception&) {  // the castle must load even if the list of purchases is damaged
            engine::ReportException("The save's part");
        }
    else
        state.currentPurchaserType = TypeNow();
    // Kept before the next line overwrites it, because ReportDays needs both days.
    const std::int64_t lastDay = state.currentDay;
    // Days count from 1: after two and a half days of total time, the division gives 2, and this
    // is day 3.
    state.currentDay = TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay + 1;
    CheckPurchaserType();
    ReportDays(lastDay);
}

engine::Json ZELKShoppingManager::ToSaveData() { return engine::WriteRecord(state); }

// Saves the goods and then confirms the purchase. Until it is confirmed, the store reports it again at each start.
engine::Task<> ZELKShoppingManager::Deliver(Delivery purchase) {
    constexpr float untilNextTry = 30;
    Deliveries& deliveries = DeviceList();
    // Add passes the purchase to the receiver from Init. It can fail because the goods were
    // refused or because they were received but not yet stored.
    while (!(co_await deliveries.Add(purchase)).Success()) {
        // The goods were refused. Leaving without a confirmation keeps the purchase open, so the
        // store can report it again.
        if (!deliveries.HasReceived(purchase.id))
            co_return;
        // The goods were received, so only the storing is repeated, every 30 seconds.
        co_await engine::RealSeconds(untilNextTry);
    }
    if (purchases)
        purchases->ConfirmPurchase(purchase.id);
}

// Reports the days from lastDay up to yesterday, at most seven. From day 3 to day 5, it reports 3
// and 4; from day 3 to day 20, it starts at 13 and ends at 19. On the same day, it reports
// nothing. Each day gets the present amount of hard currency.
void ZELKShoppingManager::ReportDays(std::int64_t lastDay) {
    constexpr std::int64_t offlineDaysCap = 7;
    auto* analytics = QNGC::Feature<IShopAnalytics>();
    for (std::int64_t day = std::max(lastDay, state.currentDay - offlineDaysCap); analytics && day < state.currentDay;
         ++day)
        analytics->DayHardCurrency(day, hardCurrency ? hardCurrency->ToValueString() : std::string());
}

// Stores the present type and sends an event only if it differs from the stored one. The event
// names the new type in lower case.
void ZELKShoppingManager::CheckPurchaserType() {
    const PurchaserType now = TypeNow();
    if (std::exchange(state.currentPurchaserType, now) == now)
        return;
    if (auto* analytics = QNGC::Feature<IShopAnalytics>())
        analytics->SendEvent("value_" + engine::ChangeCase(engine::NameOf(now), engine::LetterCase::Lower));
}

// The observer is set first, so that it is there when pending purchases are completed.
// HandOutOwned comes after them, because it gives products without their transaction and info.
void ZELKShoppingManager::OnStoreOpened() {
    purchases->SetGlobalPurchaseObserver(this);
    UpdatePurchaseItemsPrices();
    OnActiveSubscriptionsCome(purchases->ActiveSubscriptions());
    purchases->ProcessPendingProducts(
        [self = engine::Ref(this)](const std::string& iapName) { self && self->ProcessPendingProducts(iapName); });
    HandOutOwned();
    ZELKInitFinish();
}

// Hands out products that can be bought only once, if the player owns them but this castle lacks them, for example
// after the save was lost.
void ZELKShoppingManager::HandOutOwned() {
    const std::size_t before = state.purchases.StoredPurchases.size();
    // There is no transaction here, so WasGranted decides by the stored purchases alone.
    for (const std::string& iapName : purchases->Owned(ProductType::NonConsumable))
        HandOut(FindShopItemByIapName(iapName).get(), {}, {}, true, {});
    // One save for all products, and only if a product was added. It must come after the loop,
    // since HandOut blocks saving while it runs.
    if (state.purchases.StoredPurchases.size() > before)
        GameSave()->Save(SavePriority::Default);
}

// Returns false if the purchase stays pending, either because the shop doesn't know the product or
// because the store module reports a failure.
bool ZELKShoppingManager::ProcessPendingProducts(const std::string& iapName) {
    const auto shopItem = FindShopItemByIapName(iapName);
    if (!shopItem || !purchases) {
        Logger::Error(
            tag, "The shop doesn't know the paid product \"" + iapName + "\". The purchase is kept until it does.");
        return false;
    }
    bool isCompleted = true;
    // The callback writes to a local variable, so it must be called before CompletePendingPurchase
    // returns, not later.
    purchases->CompletePendingPurchase(*shopItem, [&](std::int64_t, const std::string& why) {
        Logger::Warning(tag, iapName + ": " + why);
        isCompleted = false;
    });
    return isCompleted;
}

void ZELKShoppingManager::UpdatePurchaseItemsPrices() {
    if (purchases)
        purchases->GetProductsInfo({}, {});
}

// Fails at once without an item or a store module. Otherwise it records the purchase before
// starting it, so that a payment finds its content even after a restart of the game.
void ZELKShoppingManager::PurchaseShopItem(std::shared_ptr<const ZELKShopItem> shopItem,
                                           Block<const ZELKPurchaseResult&> onSuccess, Block<> onCancel,
                                           FailBlock onFail, ZELKPurchaseAdditionalData additionalData,
                                           const std::string& discountOfferIap, const std::string& additionalInfo) {
    if (!shopItem)
        return onFail(-1, {});
    if (!purchases)
        return onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly), notStarted);
    SetQueue({shopItem->Id, shopItem->IapName, additionalInfo});
    if (purchases->Sells(shopItem->IapName))  // only a purchase that can lead to a payment needs a note
        NoteGoods(*shopItem, additionalInfo);
    // Taken before the purchase, because PurchaseSucceeded adds the payment to the purchaser,
    // which can change the type.
    const std::string typeBefore = engine::NameOf(TypeNow());
    purchases->PurchaseItem(
        shopItem,
        [self = engine::Ref(this), shopItem, onSuccess, typeBefore, additionalData](const PurchaseAnswer& answer) {
            // onSuccess isn't called if the manager is gone by then.
            if (!self)
                return;
            self->CheckPurchaserType();
            const ShopCurrency* hardCurrency = self->hardCurrency;
            const auto* backend = QNGC::Feature<ZELKFeature>();
            // The report needs the backend for its storeTax. onSuccess is called with or without
            // the report.
            if (auto* analytics = QNGC::Feature<IShopAnalytics>(); analytics && backend)
                analytics->Purchase(*shopItem, shopItem->DollarEquivalent * backend->purchaser.table.storeTax,
                                    hardCurrency ? hardCurrency->ToValueString("N0") : std::string(), typeBefore,
                                    additionalData, answer);
            onSuccess({additionalData.Source});
        },
        std::move(onCancel), std::move(onFail), discountOfferIap);
}

// Brings the subscriptions up to date before onSuccess, so the caller already sees them.
void ZELKShoppingManager::RestorePurchases(Block<> onSuccess, FailBlock onFail) {
    if (!purchases)
        return onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly), notStarted);
    purchases->RestorePurchases(
        [self = engine::Ref(this), onSuccess] {
            if (!self || !self->purchases)
                return;
            self->OnActiveSubscriptionsCome(self->purchases->ActiveSubscriptions());
            onSuccess();
        },
        std::move(onFail));
}

// There are two proofs: the transaction is remembered, or the product can be bought only once and
// is stored. The second also works without a transaction. shopItem may be null; then just the
// transaction counts.
bool ZELKShoppingManager::WasGranted(const ZELKShopItem* shopItem, const std::string& transaction) const {
    return std::ranges::count(state.granted, transaction) != 0 ||
           (shopItem && shopItem->Type == ProductType::NonConsumable &&
            state.purchases.GetStoredPurchase(shopItem->IapName));
}

// Gives the player the goods of a purchase, unless he already has them. Saving is blocked meanwhile, because some goods
// trigger a save themselves. If that save lacked the transaction, the goods would be given twice.
bool ZELKShoppingManager::HandOut(const ZELKShopItem* shopItem, const std::string& transaction,
                                  const std::string& additionalInfo, bool isPending, const engine::Json& goods) {
    constexpr std::size_t remembered = 200;
    // Lives until the method returns, so a save can't happen between giving the goods and
    // remembering the transaction below.
    const SaveBlocker together(GameSave());
    // True and not false, because the goods are with the player and the purchase can be confirmed.
    if (WasGranted(shopItem, transaction))
        return true;
    // A refusal records nothing, so the same purchase can be handed out later.
    if (!shopItem || !ShopItemPurchased(*shopItem, additionalInfo, isPending, goods))
        return false;
    // An empty transaction must not be remembered, or all later calls without one, like those of
    // HandOutOwned, would seem granted.
    if (!transaction.empty())
        state.granted.push_back(transaction);
    // Drops the oldest: the 201st transaction pushes out the first.
    if (state.granted.size() > remembered)
        state.granted.erase(state.granted.begin());
    // From now on WasGranted recognizes the product by its name, even after its transaction has
    // been dropped.
    if (shopItem->Type == ProductType::NonConsumable)
        state.purchases.StoredPurchases.push_back({shopItem->IapName});
    return true;
}

// Tells the store module whether the goods were granted now, before or not at all. The transaction
// id must not be empty for a product that can be bought repeatedly, because HandOut remembers no
// empty ids.
Handout ZELKShoppingManager::PurchaseSucceeded(const std::string& iapName, const PurchaseAnswer& answer) {
    const auto shopItem = FindShopItemByIapName(iapName);
    if (WasGranted(shopItem.get(), answer.transactionId))
        return Handout::GrantedBefore;
    tasks.Start(Deliver({.id = answer.transactionId,
                         .kind = purchaseKind,
                         .time = TimeModule::ActualTime(),
                         .content = ContentOf(iapName),
                         .isPaid = true}));
    // This relies on Deliver reaching HandOut before its first wait. The goods are then given as
    // soon as the task has started, though the confirmation may come much later.
    if (!WasGranted(shopItem.get(), answer.transactionId)) {
        Logger::Error(tag, "The game can't hand out the paid product \"" + iapName + "\" yet. The purchase is kept.");
        return Handout::Refused;
    }
    // Both notes go, since the content has been passed to Deliver.
    for (const std::string& id : {BegunId(iapName), AgainId(iapName)})
        DeviceList().Forget(id);
    Logger::Log(tag, "Succeded global: " + iapName);
    // shopItem can't be null from here on, because HandOut grants nothing for an unknown product.
    if (auto* backend = QNGC::Feature<ZELKFeature>())
        backend->purchaser.AddPurchase(shopItem->DollarEquivalent);
    if (auto* analytics = QNGC::Feature<IShopAnalytics>())
        analytics->PurchaseSucceded(*shopItem);
    // The queue may already be about another product, which must keep its info.
    if (shopItemInQueue.iap == iapName)
        SetQueue({});
    return Handout::Granted;
}

// ShopItemCanceled gets null if the shop doesn't know the product. The queue stays as it is.
void ZELKShoppingManager::PurchaseCanceled(const std::string& iapName) {
    Logger::Log(tag, "Canceled global: " + iapName);
    ForgetLastBegun(iapName);
    ShopItemCanceled(FindShopItemByIapName(iapName).get());
}

void ZELKShoppingManager::PurchaseFailed(const std::string& iapName, std::int64_t code, const std::string& message,
                                         const std::string& receipt) {
    const auto shopItem = FindShopItemByIapName(iapName);
    // Pending: an earlier purchase of the same product may still arrive, so its note is kept.
    if (message.ends_with(PurchasesModule::pending))
        DeviceList().Forget(AgainId(iapName));
    else
        ForgetLastBegun(iapName);
    Logger::Warning(
        tag, "Failed global: " + iapName + "; Code: " + engine::NameOf(static_cast<FailCode>(code)) + "; " + message);
    // An unknown product isn't reported to analytics, but ShopItemFailed is still called, with
    // null.
    if (auto* analytics = QNGC::Feature<IShopAnalytics>(); analytics && shopItem)
        analytics->PurchaseFailed(*shopItem, code, message, receipt);
    ShopItemFailed(shopItem.get());
}

// Writes the queue to the device and flushes it, so that it survives if the game is closed during
// the payment. An empty value clears it. next is moved last, after its fields have been stored.
void ZELKShoppingManager::SetQueue(ShopItemInQueue next) {
    engine::Preferences& device = engine::Preferences::Get();
    device.Set(iapItemInQueue, next.iap);
    device.Set(idItemInQueue, next.id);
    device.Set(additionalInfoItemInQueue, next.additionalInfo);
    device.Flush();
    shopItemInQueue = std::move(next);
}

std::string ZELKShoppingManager::AdditionalInfoFor(const std::string& iapName) const {
    return shopItemInQueue.iap == iapName ? shopItemInQueue.additionalInfo : std::string();
}

// Several items can sell the same product, so the one in the queue wins. If items 3 and 8 both
// sell "gems" and the queue holds 8, the result is 8; with an empty queue it is 3, the first in
// the list. Null means that no item sells it.
std::shared_ptr<ZELKShopItem> ZELKShoppingManager::FindShopItemByIapName(const std::string& iapName) const {
    std::shared_ptr<ZELKShopItem> first;
    for (const auto& item : shopItems) {
        if (item->IapName != iapName)
            continue;
        if (shopItemInQueue.iap == iapName && item->Id == shopItemInQueue.id)
            return item;
        if (!first)
            first = item;
    }
    return first;
}

// For an id that is taken, returns the existing currency and drops the given value. The map owns
// the currencies, and the returned pointer stays valid when others are added.
ShopCurrency* ZELKShoppingManager::CreateCurrency(int id, std::unique_ptr<foundation::IProtectedVariable> value,
                                                  std::string nameForAnalytics, bool alwaysSendAnalytics, bool isHard) {
    const auto [place, isNew] = currencies.try_emplace(id);
    if (!isNew) {
        Logger::Error(tag, "Currency with such id is already exists!");
        return place->second.get();
    }
    place->second =
        std::make_unique<ShopCurrency>(std::move(value), std::move(nameForAnalytics), alwaysSendAnalytics, isHard);
    // The first hard currency remains the one used in reports. A second one is created too, but
    // only with a warning.
    if (isHard && hardCurrency)
        Logger::Warning(tag, "Hard currency already exists!");
    else if (isHard)
        hardCurrency = place->second.get();
    return place->second.get();
}

// Returns null for an unknown id.
ShopCurrency* ZELKShoppingManager::GetCurrency(int id) const {
    const auto found = currencies.find(id);
    return found == currencies.end() ? nullptr : found->second.get();
}

}  // namespace framework
