#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Referable.h"
#include "foundation/Block.h"
#include "framework/store/purchases/IGlobalPurchaseObserver.h"
#include "framework/store/purchases/PurchaseAnswer.h"
#include "framework/store/purchases/PurchaseZELKItem.h"
#include "framework/store/purchases/PurchasesState.h"

namespace framework {

using PurchaseItems = std::vector<std::shared_ptr<PurchaseZELKItem>>;

// Between the game and the phone's store: knows the catalogue, who waits for which purchase, and what was paid but not
// handed out yet.
class PurchasesModule : public engine::Referable {
public:
    explicit PurchasesModule(PurchasesState& state);  // whoever owns it, saves it

    // Opens the store with these products. onReady is called once, when it stands, maybe only after a later attempt.
    void Initialize(PurchaseItems items, foundation::Block<> onReady, foundation::FailBlock onFail);
    bool Initialized() const { return isReady; }

    // Where the store does not stand yet, these try once more to open it.
    void GetProductsInfo(foundation::Block<const PurchaseItems&> onSuccess, foundation::FailBlock onFail);
    void PurchaseItem(std::shared_ptr<const PurchaseZELKItem> item,
                      foundation::Block<const PurchaseAnswer&> onSuccess,  // the goods have been handed out
                      foundation::Block<> onCancel, foundation::FailBlock onFail);
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail);

    // Whoever hands out the goods; he gets at once what was paid before he came.
    void SetGlobalPurchaseObserver(IGlobalPurchaseObserver* newObserver);
    void ConfirmPurchase(const std::string& transactionId);  // its goods are saved: the store may forget it

    std::vector<std::string> ActiveSubscriptions() const;  // as the store says
    std::vector<std::string> TakeOwned();  // bought for ever, but not on this device, or its save was lost; each once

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
    void OnOpened(const std::string& whyNot);
    void OnBought(const engine::Purchase& purchase);
    void OnFailed(const engine::Purchase& purchase, const std::string& reason);
    void ProcessPendingProducts();
    void CompletePurchase(const engine::Purchase& purchase);
    PurchaseItemHandler TakeHandler(const std::string& iapName);
    bool IsAwaited(const std::string& iapName) const;

    PurchasesState& state;
    PurchaseItems currentPurchaseItems;
    foundation::Block<> onReady;
    std::vector<Attempt> attempts;  // wait for the store, which is being opened
    bool isReady = false;
    std::vector<PurchaseItemHandler> purchaseHandlers;  // the first that asked for a product gets the first answer
    std::vector<engine::Purchase> pendingProducts;      // paid, and nobody there to hand them out
    std::set<std::string> transactionsInProgress;       // handed out, not confirmed
    IGlobalPurchaseObserver* observer = nullptr;
};

}  // namespace framework
