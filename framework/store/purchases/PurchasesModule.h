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

// Between the game and the phone's store: knows the catalogue, who waits for which purchase, and what was paid but not
// handed out yet. A part of the backend's client, which keeps what was bought on this device for ever.
class PurchasesModule : public zelk::Module, public engine::Referable {
public:
    static constexpr const char* pending = "ExistingPurchasePending";  // bought, and not paid or not handed out yet

    PurchasesModule();

    std::string Abbreviation() const override { return "i"; }
    std::string SaveKey() const override { return "purchases_state"; }
    PurchasesState* ModuleState() override { return &state; }
    engine::Event<> onChanged;  // the state must be written now

    // Opens the store with these products. onReady is called once, when it stands, maybe only after a later attempt.
    void Initialize(PurchaseItems items, foundation::Block<> onReady, foundation::FailBlock onFail);
    bool Initialized() const { return isReady; }
    static void NotInitializedError(const foundation::FailBlock& onFail);  // the answer of what needs an open store

    // Where the store does not stand yet, these try once more to open it.
    void GetProductsInfo(foundation::Block<const PurchaseItems&> onSuccess, foundation::FailBlock onFail);
    void PurchaseItem(std::shared_ptr<const PurchaseZELKItem> item,
                      foundation::Block<const PurchaseAnswer&> onSuccess,  // the goods have been handed out
                      foundation::Block<> onCancel, foundation::FailBlock onFail,
                      const std::string& discountOfferIap = {});  // of Discounts()
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    const std::map<std::string, DiscountInfo>& Discounts() const { return discounts; }  // by their product's name

    // Whoever hands out the goods.
    void SetGlobalPurchaseObserver(engine::Ref<IGlobalPurchaseObserver> newObserver) { observer = newObserver; }
    // Calls it for each product that was paid while nobody waited for it, those of earlier runs first. They stay here
    // until somebody completes them.
    void ProcessPendingProducts(foundation::Block<const std::string&> onPending);
    void CompletePendingPurchase(const PurchaseZELKItem& item, foundation::FailBlock onFail);  // as if bought just now
    void ConfirmPurchase(const std::string& transactionId);  // its goods are saved: the store may forget it
    bool IsAwaited(const std::string& iapName) const;        // somebody has begun to buy it, and waits

    std::vector<std::string> ActiveSubscriptions() const { return Owned(ProductType::Subscription); }
    std::vector<std::string> Owned(ProductType type) const;  // as the store says, whoever handed it out, and where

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
    std::vector<Attempt> attempts;  // wait for the store, which is being opened
    int lastAttempt = 0;            // only its failure counts
    bool isReady = false;
    std::map<std::string, DiscountInfo> discounts;      // this phone's store makes its own
    std::vector<PurchaseItemHandler> purchaseHandlers;  // the first that asked for a product gets the first answer
    std::vector<engine::Purchase> pendingProducts;      // paid, and nobody waits for them
    foundation::Block<const std::string&> onPending;
    std::set<std::string> transactionsInProgress;  // handed out, not confirmed
    engine::Ref<IGlobalPurchaseObserver> observer;
    engine::TaskList tasks;
};

}  // namespace framework
