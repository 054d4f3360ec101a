#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "engine/core/TaskList.h"
#include "foundation/Block.h"
#include "framework/backend/client/Module.h"
#include "framework/store/purchases/DiscountInfo.h"
#include "framework/store/purchases/IGlobalPurchaseObserver.h"
#include "framework/store/purchases/PurchaseAnswer.h"
#include "framework/store/purchases/PurchaseZELKItem.h"
#include "framework/store/purchases/PurchasesState.h"

namespace framework {

using PurchaseItems = std::vector<std::shared_ptr<PurchaseZELKItem>>;

// Connects the game with the phone's store. As a module of the backend's client, it remembers on the device which
// permanent products were bought.
class PurchasesModule : public zelk::Module, public engine::Referable {
public:
    // The reason of a failed purchase if an earlier one of the same product isn't paid or handed out yet.
    static constexpr const char* pending = "ExistingPurchasePending";

    PurchasesModule();

    std::string Abbreviation() const override { return "i"; }
    std::string SaveKey() const override { return "purchases_state"; }
    PurchasesState* ModuleState() override { return &state; }
    engine::Event<> onChanged;  // raised when the state must be saved

    // Opens the store with these products. onReady is called once, when the store is open; that can be after a later
    // attempt.
    void Initialize(PurchaseItems items, foundation::Block<> onReady, foundation::FailBlock onFail);
    bool Sells(const std::string& iapName) const;
    static void NotInitializedError(const foundation::FailBlock& onFail);

    // GetProductsInfo, PurchaseItem and RestorePurchases try to open the store again if it isn't open yet. PurchaseItem
    // fails then; the other two wait for the store.
    void GetProductsInfo(foundation::Block<const PurchaseItems&> onSuccess, foundation::FailBlock onFail);
    void PurchaseItem(std::shared_ptr<const PurchaseZELKItem> item,
                      foundation::Block<const PurchaseAnswer&> onSuccess,  // called when the goods have been handed out
                      foundation::Block<> onCancel, foundation::FailBlock onFail,
                      const std::string& discountOfferIap = {});  // a key of Discounts(); empty: no discount
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    // Discounts on subscriptions. The keys are the names of the discounted offers in the store.
    const std::map<std::string, DiscountInfo>& Discounts() const { return discounts; }

    void SetGlobalPurchaseObserver(engine::Ref<IGlobalPurchaseObserver> newObserver) { observer = newObserver; }
    // Calls onPending, now and later, for each product that was paid for while nobody was waiting. The purchases stay
    // here until CompletePendingPurchase.
    void ProcessPendingProducts(foundation::Block<const std::string&> onPending);
    // Continues as if the product had just been bought.
    void CompletePendingPurchase(const PurchaseZELKItem& item, foundation::FailBlock onFail);
    // Called when the goods are saved; the store can then forget the purchase.
    void ConfirmPurchase(const std::string& transactionId);
    bool IsAwaited(const std::string& iapName) const;

    std::vector<std::string> ActiveSubscriptions() const { return Owned(ProductType::Subscription); }
    // What the store says the player owns, including purchases on other devices.
    std::vector<std::string> Owned(ProductType type) const;

private:
    struct Attempt {
        foundation::Block<> onSuccess;
        foundation::FailBlock onFail;
    };
    struct PurchaseItemHandler {
        std::shared_ptr<const PurchaseZELKItem> item;
        foundation::Block<const PurchaseAnswer&> onSuccess;
        foundation::Block<> onCancel;
        foundation::FailBlock onFail;
    };

    void Open(Attempt attempt);
    engine::Task<> GiveUp(int attempt);
    void OnOpened(int attempt, const std::string& whyNot);
    void OnBought(const engine::Purchase& purchase);
    void OnFailed(const engine::Purchase& purchase, const std::string& reason);
    void CompletePurchase(const engine::Purchase& purchase);
    engine::Task<> HandOut(engine::Purchase purchase);
    PurchaseItemHandler TakeHandler(const std::string& iapName);

    PurchasesState state;
    PurchaseItems currentPurchaseItems;
    foundation::Block<> onReady;
    std::vector<Attempt> attempts;
    int lastAttempt = 0;
    bool isReady = false;
    std::map<std::string, DiscountInfo> discounts;  // always empty here: this phone's store handles discounts itself
    // If several callers wait for the same product, the first one gets the first answer.
    std::vector<PurchaseItemHandler> purchaseHandlers;
    std::vector<engine::Purchase> pendingProducts;
    foundation::Block<const std::string&> onPending;
    // Purchases that are being handed out, or that were handed out but aren't confirmed yet.
    std::set<std::string> transactionsInProgress;
    engine::Ref<IGlobalPurchaseObserver> observer;
    engine::TaskList tasks;
};

}  // namespace framework
