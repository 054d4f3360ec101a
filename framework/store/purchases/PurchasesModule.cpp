/*
 * Opens the phone's store and takes purchases from the order to the hand-out. PurchaseItem queues
 * the buyer's callbacks and asks Billing to buy; the answer comes through OnBought or OnFailed. An
 * awaited purchase goes to the observer, which gives the goods, while others stay in
 * pendingProducts until CompletePendingPurchase. A transaction is in transactionsInProgress from
 * the start of its hand-out until it is refused or confirmed, so that a repeated report doesn't
 * give the goods twice.
 */
#include "framework/store/purchases/PurchasesModule.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Waits.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/phone/Device.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/backend/client/FailCode.h"
#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"

namespace framework {

using engine::Billing;
using engine::Purchase;
using foundation::Block;
using foundation::FailBlock;

namespace {

constexpr const char* cancelled = "UserCancelled";

void Log(const std::string& line) { foundation::Logger::Log("Purchases", line); }

PurchaseAnswer AnswerOf(const Purchase& purchase) {
    // The receipt is JSON within JSON: its "Payload" is a text that must be parsed again, and the
    // "json" inside that is passed on unparsed.
    const engine::Json receipt = engine::ParseJson(purchase.receipt, "receipt");
    const engine::Json payload = engine::ParseJson(engine::JsonView(receipt)["Payload"].Text(), "payload");
    PurchaseAnswer answer;
    answer.responseData = engine::JsonView(payload)["json"].Text();
    answer.signature = engine::JsonView(payload)["signature"].Text();
    answer.transactionId = purchase.transaction;
    return answer;
}

}  // namespace

PurchasesModule::PurchasesModule() {
    Billing::Get().onBought.Connect(this, &PurchasesModule::OnBought);
    Billing::Get().onFailed.Connect(this, &PurchasesModule::OnFailed);
}

void PurchasesModule::Initialize(PurchaseItems items, Block<> ready, FailBlock onFail) {
    currentPurchaseItems = std::move(items);
    onReady = std::move(ready);
    // The attempt has no success callback, because onReady reports success. If the attempt fails,
    // onReady is kept for a later one.
    Open({{}, std::move(onFail)});
}

// Starts a new attempt to open the store, because the earlier ones may never get an answer. The first success opens it
// for all callers.
void PurchasesModule::Open(Attempt attempt) {
    attempts.push_back(std::move(attempt));
    const int now = ++lastAttempt;
    // Without a network this attempt fails at once, together with earlier ones that are still
    // waiting.
    if (!engine::Device::Get().HasNetwork())
        return OnOpened(now, "no network");
    std::vector<engine::Product> catalogue;
    for (const auto& item : currentPurchaseItems)
        catalogue.push_back({.id = item->IapName,
                             .storeId = item->PlatformInAppName(),
                             .type = item->Type,
                             .price = item->DefaultPrice,
                             .currency = "USD"});
    // The answer may come after the module is gone, so the Ref is tested first.
    Billing::Get().Start(std::move(catalogue), [self = engine::Ref(this), now](const std::string& whyNot) {
        if (self)
            self->OnOpened(now, whyNot);
    });
    tasks.Start(GiveUp(now));
}

// Ends an attempt that gets no answer within 30 seconds. An answer doesn't stop the timer, but
// OnOpened ignores it once the store is open or a newer attempt has begun.
engine::Task<> PurchasesModule::GiveUp(int attempt) {
    co_await engine::RealSeconds(30);
    OnOpened(attempt, "no answer");
}

void PurchasesModule::OnOpened(int attempt, const std::string& whyNot) {
    // A success counts whichever attempt it belongs to, a failure only for the latest one. If
    // attempt 2 starts while 1 is waiting, the timeout of 1 is ignored and its caller waits for 2.
    if (isReady || (!whyNot.empty() && attempt != lastAttempt))
        return;
    isReady = whyNot.empty();
    const std::string message = "Purchases module failed to initialize: " + whyNot;
    Log(isReady ? "Purchases module initialized." : message);
    // The list is emptied before the callbacks run, because they may call Open and add new
    // attempts.
    const std::vector<Attempt> ended = std::exchange(attempts, {});
    if (isReady)
        std::exchange(onReady, {})();
    for (const Attempt& attempt : ended)
        if (isReady)
            attempt.onSuccess();
        else
            attempt.onFail(static_cast<std::int64_t>(FailCode::PurchasesModuleNotInitialized), message);
}

void PurchasesModule::NotInitializedError(const FailBlock& onFail) {
    onFail(static_cast<std::int64_t>(FailCode::PurchasesModuleNotInitialized),
           "Need to call Initialize() before calling another methods");
}

void PurchasesModule::GetProductsInfo(Block<const PurchaseItems&> onSuccess, FailBlock onFail) {
    // Once the store is open, the stored callback calls this method again, which then passes this
    // test.
    if (!isReady)
        return Open({[this, onSuccess, onFail] { GetProductsInfo(onSuccess, onFail); }, onFail});
    for (const auto& item : currentPurchaseItems)
        if (const engine::Product* product = Billing::Get().Find(item->IapName))
            item->UpdateMetadata(*product);
    onSuccess(currentPurchaseItems);
}

void PurchasesModule::PurchaseItem(std::shared_ptr<const PurchaseZELKItem> item, Block<const PurchaseAnswer&> onSuccess,
                                   Block<> onCancel, FailBlock onFail, const std::string& discountOfferIap) {
    if (!isReady) {
        ShowToast(NotificationType::Warning, "QNGC_SHOP_ERROR_OFFLINE");
        onFail(static_cast<std::int64_t>(FailCode::Common), {});
        return Open({});
    }
    const std::string iapName = item->IapName;
    if (!Sells(iapName))
        return onFail(static_cast<std::int64_t>(FailCode::FailedPurchase),
                      "There is no active and available product with: " + iapName);
    // Queued before Buy, so that the answer finds its handler. The item is moved away here, which
    // is why iapName is a copy.
    purchaseHandlers.push_back({std::move(item), std::move(onSuccess), std::move(onCancel), std::move(onFail)});
    if (discounts.contains(discountOfferIap))
        Log("The app store applies this discount itself: " + discountOfferIap);
    Billing::Get().Buy(iapName);
}

bool PurchasesModule::Sells(const std::string& iapName) const {
    const engine::Product* product = isReady ? Billing::Get().Find(iapName) : nullptr;
    return product && product->available;
}

void PurchasesModule::ProcessPendingProducts(Block<const std::string&> callback) {
    onPending = std::move(callback);
    // Loops over a copy, because the callback may call CompletePendingPurchase, which erases from
    // pendingProducts.
    for (const Purchase& purchase : std::vector(pendingProducts))
        onPending(purchase.product);
}

void PurchasesModule::CompletePendingPurchase(const PurchaseZELKItem& item, FailBlock onFail) {
    const auto found = std::ranges::find(pendingProducts, item.IapName, &Purchase::product);
    if (found == pendingProducts.end())
        return onFail(static_cast<std::int64_t>(FailCode::Common), "There is no Product with the same product_id");
    // Copied, because erase destroys the entry. If a product is pending twice, each call takes the
    // older purchase.
    const Purchase purchase = *found;
    pendingProducts.erase(found);
    CompletePurchase(purchase);
}

void PurchasesModule::OnBought(const Purchase& purchase) {
    Log("Processing purchase: " + purchase.product + " transaction: " + purchase.transaction);
    // A product that is no longer sold can't be checked, but that doesn't make it a forgery.
    if (!Billing::Get().Find(purchase.product))
        return onPending(purchase.product);
    if (!Billing::Get().IsGenuine(purchase))
        return OnFailed(purchase, "SignatureInvalid");
    // Without an observer, even an awaited purchase is kept for later, as nobody could give the
    // goods.
    if (observer && IsAwaited(purchase.product))
        return CompletePurchase(purchase);
    Log("Need to process pending iap: " + purchase.product);
    // Compared by transaction, not by product: two purchases of one product are both kept, but a
    // repeated report isn't added.
    if (std::ranges::find(pendingProducts, purchase.transaction, &Purchase::transaction) == pendingProducts.end())
        pendingProducts.push_back(purchase);
    onPending(purchase.product);
}

void PurchasesModule::CompletePurchase(const Purchase& purchase) {
    // The insertion fails if the transaction is already in progress. The observer is tested first,
    // so that a purchase isn't marked while nobody can hand it out.
    if (!observer || !transactionsInProgress.insert(purchase.transaction).second)
        return Log("This purchase is being handed out already.");
    tasks.Start(HandOut(purchase));
}

// Hands out a purchase, as soon as it is settled with which castle the player continues.
engine::Task<> PurchasesModule::HandOut(Purchase purchase) {
    // The coroutine can be suspended here after its caller has returned, which is why it takes the
    // purchase by value.
    if (auto* save = QNGC::Feature<ISaveFeature>())
        co_await save->WhenSettled();
    Log("Storing purchase...");
    const PurchaseAnswer answer = AnswerOf(purchase);
    const engine::Product* product = Billing::Get().Find(purchase.product);
    const bool isForEver = product && product->type == ProductType::NonConsumable;
    // The observer is tested again, since it may have been removed during the wait; that counts as
    // a refusal.
    switch (observer ? observer->PurchaseSucceeded(purchase.product, answer) : Handout::Refused) {
        case Handout::Granted:
            Log("Global success " + purchase.product);
            // Each permanent product is remembered once, and onChanged follows the change so that
            // the save contains it. The purchase isn't confirmed here; it stays in progress until
            // ConfirmPurchase.
            if (isForEver && !state.GetStoredPurchase(purchase.product)) {
                state.StoredPurchases.push_back({purchase.product});
                onChanged.Raise();
            }
            TakeHandler(purchase.product).onSuccess(answer);
            break;
        // The store has reported an old purchase again, so a buyer still waits for his new one. If the product can be
        // bought only once, he has it already.
        case Handout::GrantedBefore:
            ConfirmPurchase(purchase.transaction);
            if (isForEver)
                TakeHandler(purchase.product).onSuccess(answer);
            break;
        case Handout::Refused:
            // Released, so that the transaction can be handed out when it is reported again.
            transactionsInProgress.erase(purchase.transaction);
            TakeHandler(purchase.product)
                .onFail(static_cast<std::int64_t>(FailCode::FailedPurchase),
                        "The game can't hand out " + purchase.product);
            break;
    }
}

void PurchasesModule::ConfirmPurchase(const std::string& transactionId) {
    Billing::Get().Confirm(transactionId);
    transactionsInProgress.erase(transactionId);
}

void PurchasesModule::OnFailed(const Purchase& purchase, const std::string& reason) {
    Log("Purchase " + purchase.product + " failed with reason: " + reason);
    // The handler leaves the queue before any callback runs, so it is answered once, and a
    // callback may order the same product again.
    const PurchaseItemHandler handler = TakeHandler(purchase.product);
    if (reason == cancelled) {
        Log("Global cancel " + purchase.product);
        if (observer)
            observer->PurchaseCanceled(purchase.product);
        return handler.onCancel();
    }
    constexpr auto code = static_cast<std::int64_t>(FailCode::FailedPurchase);
    const std::string message = "Failed with reason " + reason;
    Log("Global failed " + purchase.product + " " + message);
    if (observer)
        observer->PurchaseFailed(purchase.product, code, message, purchase.receipt);
    if (handler.item)  // true if a buyer is waiting
        ShowToast(NotificationType::Warning, reason == pending ? "PURCHASE_PENDING" : "PURCHASE_FAILED");
    handler.onFail(code, "Failed with reason: " + reason);
}

// If nobody waits for this product, the returned callbacks are empty. They can be called anyway.
PurchasesModule::PurchaseItemHandler PurchasesModule::TakeHandler(const std::string& iapName) {
    const auto found = std::find_if(purchaseHandlers.begin(), purchaseHandlers.end(),
                                    [&](const auto& handler) { return handler.item->IapName == iapName; });
    if (found == purchaseHandlers.end())
        return {};
    PurchaseItemHandler handler = std::move(*found);
    purchaseHandlers.erase(found);
    return handler;
}

bool PurchasesModule::IsAwaited(const std::string& iapName) const {
    return std::any_of(purchaseHandlers.begin(), purchaseHandlers.end(),
                       [&](const auto& handler) { return handler.item->IapName == iapName; });
}

// Goes through the game's own list, so a product that isn't in it is left out even if the store
// reports it as owned.
std::vector<std::string> PurchasesModule::Owned(ProductType type) const {
    std::vector<std::string> owned;
    for (const auto& item : currentPurchaseItems)
        if (const engine::Product* product = Billing::Get().Find(item->IapName);
            product && product->owned && product->type == type)
            owned.push_back(item->IapName);
    return owned;
}

void PurchasesModule::RestorePurchases(Block<> onSuccess, FailBlock onFail) {
    Log("Restoring purchases...");
    // Success means only that the store is open; Owned tells what the player has.
    if (!isReady)
        return Open({std::move(onSuccess), std::move(onFail)});
    Log("There is nothing to restore.");
    onSuccess();
}

}  // namespace framework
