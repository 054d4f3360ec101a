#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Referable.h"
#include "engine/core/TaskList.h"
#include "framework/backend/PurchaserProfile.h"
#include "framework/save/interfaces/ISaveable.h"
#include "framework/store/ShopCurrency.h"
#include "framework/store/ZELKPurchaseAdditionalData.h"
#include "framework/store/ZELKShopItem.h"
#include "framework/store/purchases/PurchasesModule.h"

namespace framework {

struct Delivery;

class ZELKPurchaseResult {
public:
    std::string Source;
};

// Sells products for real money. The game's shop derives from it and hands out the goods.
//
// Paid goods arrive exactly once, even if the game is killed meanwhile. The device notes the purchase, then a save
// contains the goods together with the number of their transaction, and only then is the purchase confirmed to the
// phone's store. Until it is confirmed, the store reports it again at each start.
//
// What a purchase contains is noted before the store asks for the money, because some players pay days later, when the
// game may have other numbers.
class ZELKShoppingManager : public engine::Referable, public ISaveable, public IGlobalPurchaseObserver {
public:
    using ShopItems = std::vector<std::shared_ptr<ZELKShopItem>>;

    void Init(ShopItems items);  // called when the save is loaded, with all products of the game

    // One of the three callbacks is called when the purchase ends. additionalInfo is passed to ShopItemPurchased with
    // the goods, also after a restart.
    void PurchaseShopItem(std::shared_ptr<const ZELKShopItem> shopItem,
                          foundation::Block<const ZELKPurchaseResult&> onSuccess, foundation::Block<> onCancel,
                          foundation::FailBlock onFail,
                          ZELKPurchaseAdditionalData additionalData = ZELKPurchaseAdditionalData(),
                          const std::string& discountOfferIap = {}, const std::string& additionalInfo = {});
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void UpdatePurchaseItemsPrices();  // each item raises an event when its new price is known

    // If several items sell this product, returns the one that is being bought, else the first. Null if there is none.
    std::shared_ptr<ZELKShopItem> FindShopItemByIapName(const std::string& iapName) const;

    ShopCurrency* CreateCurrency(int id, std::unique_ptr<foundation::IProtectedVariable> value,
                                 std::string nameForAnalytics, bool alwaysSendAnalytics, bool isHard);
    ShopCurrency* GetCurrency(int id) const;

    std::string SaveKey() const override { return "ZELKShoppingManager"; }
    engine::Json ToSaveData() override;

protected:
    // Gives the player the goods that he has paid for; the caller saves afterwards. Returns false if they can't be
    // given; the store then keeps the purchase.
    // isPending: nobody is waiting for the goods, for example because the game was restarted after the purchase.
    // goods: what GoodsOf returned when the purchase was started. Null if this device has no note of it; today's
    // numbers are used then.
    virtual bool ShopItemPurchased(const ZELKShopItem& shopItem, const std::string& additionalInfo, bool isPending,
                                   const engine::Json& goods) = 0;
    virtual engine::Json GoodsOf(const ZELKShopItem& shopItem, const std::string& additionalInfo) const;
    // Hands out a product that was paid for while nobody was waiting for it. False: it can't be handed out now.
    virtual bool ProcessPendingProducts(const std::string& iapName);
    virtual void ShopItemCanceled(const ZELKShopItem* shopItem) {}  // the item is null if the shop doesn't know it
    virtual void ShopItemFailed(const ZELKShopItem* shopItem) {}
    virtual void OnActiveSubscriptionsCome(const std::vector<std::string>& iapNames) {}
    virtual void ZELKInitFinish() {}  // called when the store is ready

private:
    struct ShopItemInQueue {
        int id = -1;
        std::string iap, additionalInfo;
    };
    struct State {
        void Describe(engine::Archive& archive);

        std::int64_t currentDay = 0;
        PurchaserType currentPurchaserType = PurchaserType::NEWBIE;
        std::vector<std::string> granted;  // the latest transactions whose goods are in this save
        PurchasesState purchases;          // products that are bought only once and whose goods are in this save
    };

    void OnStoreOpened();
    void OnStoreNotOpened(std::int64_t code, const std::string& why);
    engine::Task<> OpenStoreLater();
    bool WasGranted(const ZELKShopItem* shopItem, const std::string& transaction) const;
    bool HandOut(const ZELKShopItem* shopItem, const std::string& transaction, const std::string& additionalInfo,
                 bool isPending, const engine::Json& goods);
    void AddNotedItems();
    void NoteGoods(const ZELKShopItem& shopItem, const std::string& additionalInfo) const;
    // Returns what was noted when the purchase was started. Without a note, the result contains no goods.
    engine::Json ContentOf(const std::string& iapName) const;
    void HandOutOwned();
    engine::Task<> Deliver(Delivery purchase);
    void ReadState();
    void ReportDays(std::int64_t lastDay);
    void CheckPurchaserType();
    void SetQueue(ShopItemInQueue next);
    std::string AdditionalInfoFor(const std::string& iapName) const;

    Handout PurchaseSucceeded(const std::string& iapName, const PurchaseAnswer& answer) override;
    void PurchaseCanceled(const std::string& iapName) override;
    void PurchaseFailed(const std::string& iapName, std::int64_t code, const std::string& message,
                        const std::string& receipt) override;

    State state;
    engine::Ref<PurchasesModule> purchases;  // null: the backend's client didn't start, so nothing can be bought
    ShopItems shopItems;
    // The item whose purchase was started last. Its id is -1 once the player has received it.
    ShopItemInQueue shopItemInQueue;
    engine::TaskList tasks;
    std::map<int, std::unique_ptr<ShopCurrency>> currencies;
    ShopCurrency* hardCurrency = nullptr;
};

}  // namespace framework
