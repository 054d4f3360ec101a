#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/store/ZELKShoppingManager.h"
#include "game/common/Singleton.h"
#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

// The game's shop for real money. While the phone's store works, a loader covers the screen.
class ShopUtil : public framework::ZELKShoppingManager, public Singleton<ShopUtil> {
public:
    void Start();  // opens it, and the offers; once the game's configuration and its save are loaded
    void AddPurchaseInvoker(std::unique_ptr<IPurchaseInvoker> invoker);

    // By its name in the store. onFail comes without reasons, also when the player has changed his mind. The makers are
    // told the source.
    void BuyProduct(const std::string& nameProduct, foundation::Block<> onSuccess, foundation::FailBlock onFail,
                    const std::string& additionalInfo = {}, const std::string& source = {});
    void RestoreIOSSubs(foundation::Block<> success);

    std::string PriceOf(const std::string& nameProduct) const;  // as the store writes it

    bool Subscribed() const;
    void SetSubscription(const std::string& iapName);  // in the player's profile; empty: he has none
    engine::Event<bool> UpdateSubscription;
    engine::Event<bool> UpdateCampaign;  // it was bought

protected:
    bool ShopItemPurchased(const framework::ZELKShopItem& shopItem, const std::string& additionalInfo, bool isPending,
                           const engine::Json& goods) override;
    engine::Json GoodsOf(const framework::ZELKShopItem& shopItem, const std::string& additionalInfo) const override;
    void OnActiveSubscriptionsCome(const std::vector<std::string>& iapNames) override;

private:
    void RegisterCrystals();
    IPurchaseInvoker* InvokerOf(const std::string& iapName) const;  // who hands it out; none

    std::vector<std::unique_ptr<IPurchaseInvoker>> purchaseInvokers;
};

}  // namespace game
