#pragma once

#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

class BuyCrystalInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "crystals"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The royal chest is opened at once, even if the payment arrives late.
class BuyChestInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "chest"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// additionalInfo is the offer's id. Without such an offer, the first one with this product is used.
class BuyOfferInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "offer"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuySubscriptionInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "subscription"; }
    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuyCampaignInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "campaign"; }
    static constexpr const char* boughtKey = "store_campaign_bought";

    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// Unlocks the battle pass that was bought, even if the payment arrives later. If its season has ended, it unlocks the
// current pass. If the player already has that one, it unlocks the next.
class BuyPassInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "pass"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

}  // namespace game
