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
    std::string Source;  // as the buyer gave it
};

// The one way to spend real money. The game derives its shop from it, which knows how to hand out each product.
// Paid goods arrive exactly once, whatever ends the game meanwhile: the device notes them, a save contains them with
// the number of their transaction, and only then the phone's store may forget them. Until then it tells of them at each
// start.
// What a purchase brings is noted before the store asks for the money. Some pay days later, when the game may have
// other numbers.
class ZELKShoppingManager : public engine::Referable, public ISaveable, public IGlobalPurchaseObserver {
public:
    using ShopItems = std::vector<std::shared_ptr<ZELKShopItem>>;

    void Init(ShopItems items);  // all that is sold anywhere, once the save is loaded

    // Exactly one of the three is called. AdditionalInfo comes back with the goods, also after a restart.
    void PurchaseShopItem(std::shared_ptr<const ZELKShopItem> shopItem,
                          foundation::Block<const ZELKPurchaseResult&> onSuccess, foundation::Block<> onCancel,
                          foundation::FailBlock onFail,
                          ZELKPurchaseAdditionalData additionalData = ZELKPurchaseAdditionalData(),
                          const std::string& discountOfferIap = {}, const std::string& additionalInfo = {});
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void UpdatePurchaseItemsPrices();  // each item tells when it knows its new one

    // Of several that sell the same product it is the one that is being bought.
    std::shared_ptr<ZELKShopItem> FindShopItemByIapName(const std::string& iapName) const;

    // The first for each id counts, and the first hard one.
    ShopCurrency* CreateCurrency(int id, std::unique_ptr<foundation::IProtectedVariable> value,
                                 std::string nameForAnalytics, bool alwaysSendAnalytics, bool isHard);
    ShopCurrency* GetCurrency(int id) const;  // none when nobody has made it

    std::string SaveKey() const override { return "ZELKShoppingManager"; }
    engine::Json ToSaveData() override;

protected:
    // Gives the player what he has paid for; the save follows at once. False: it cannot be given, and stays with the
    // store. Pending: it was left over from an earlier run, and nobody is waiting for it now.
    // Goods: as GoodsOf has told them; null: nobody has noted them on this device, so today's numbers count.
    virtual bool ShopItemPurchased(const ZELKShopItem& shopItem, const std::string& additionalInfo, bool isPending,
                                   const engine::Json& goods) = 0;
    virtual engine::Json GoodsOf(const ZELKShopItem& shopItem, const std::string& additionalInfo) const;
    // A product that was paid while nobody waited for it. False: it could not be handed out now.
    virtual bool ProcessPendingProducts(const std::string& iapName);
    virtual void ShopItemCanceled(const ZELKShopItem* shopItem) {}  // none: the shop does not know it any more
    virtual void ShopItemFailed(const ZELKShopItem* shopItem) {}
    virtual void OnActiveSubscriptionsCome(const std::vector<std::string>& iapNames) {}  // as the store says
    virtual void ZELKInitFinish() {}                                                     // the store is open

private:
    struct ShopItemInQueue {
        int id = -1;
        std::string iap, additionalInfo;
    };
    struct State {
        void Describe(engine::Archive& archive);

        std::int64_t currentDay = 0;
        PurchaserType currentPurchaserType = PurchaserType::NEWBIE;
        std::vector<std::string> granted;  // the latest transactions
        PurchasesState purchases;          // for ever: their goods are in this save
    };

    void OnStoreOpened();
    void OnStoreClosed(std::int64_t code, const std::string& why);  // no network, or no answer
    engine::Task<> OpenStoreLater();
    bool WasGranted(const ZELKShopItem* shopItem, const std::string& transaction) const;
    bool HandOut(const ZELKShopItem* shopItem, const std::string& transaction, const std::string& additionalInfo,
                 bool isPending, const engine::Json& goods);
    void AddNotedItems();
    void NoteGoods(const ZELKShopItem& shopItem, const std::string& additionalInfo) const;
    engine::Json ContentOf(const std::string& iapName) const;  // of a purchase that was paid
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
    engine::Ref<PurchasesModule> purchases;  // none: the backend's client did not start, and nothing can be bought
    ShopItems shopItems;
    ShopItemInQueue shopItemInQueue;  // the last one that somebody began to buy
    engine::TaskList tasks;
    std::map<int, std::unique_ptr<ShopCurrency>> currencies;
    ShopCurrency* hardCurrency = nullptr;
};

}  // namespace framework
