#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/store/ZELKShoppingManager.h"
#include "game/common/Singleton.h"
#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

class ShopUtil : public framework::ZELKShoppingManager, public Singleton<ShopUtil> {
public:
    void Start();  // starts the shop and the offers; call it when the configuration and the save are loaded
    void AddPurchaseInvoker(std::unique_ptr<IPurchaseInvoker> invoker);

    // Buys a product by its name in the app store. onFail gets no reason, and is also called if the player cancels. The
    // source is sent to the developers.
    void BuyProduct(const std::string& nameProduct, foundation::Block<> onSuccess, foundation::FailBlock onFail,
                    const std::string& additionalInfo = {}, const std::string& source = {});
    void RestoreIOSSubs(foundation::Block<> success);

    std::string PriceOf(const std::string& nameProduct) const;

    bool Subscribed() const;
    // Notes the player's subscription in the profile. iapName is its product; empty: there is no subscription.
    void SetSubscription(const std::string& iapName);
    engine::Event<bool> UpdateSubscription;
    engine::Event<bool> UpdateCampaign;

protected:
    bool ShopItemPurchased(const framework::ZELKShopItem& shopItem, const std::string& additionalInfo, bool isPending,
                           const engine::Json& goods) override;
    engine::Json GoodsOf(const framework::ZELKShopItem& shopItem, const std::string& additionalInfo) const override;
    void OnActiveSubscriptionsCome(const std::vector<std::string>& iapNames) override;

private:
    void RegisterCrystals();
    IPurchaseInvoker* InvokerOf(const std::string& iapName) const;

    std::vector<std::unique_ptr<IPurchaseInvoker>> purchaseInvokers;
};

}  // namespace game
