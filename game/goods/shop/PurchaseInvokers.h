#pragma once

#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

class BuyCrystalInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "crystals"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The royal chest opens by itself, however late it is paid.
class BuyChestInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "chest"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// AdditionalInfo: the offer's id. Without it, the first that sells this product.
class BuyOfferInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "offer"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuySubscriptionInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "subscription"; }
    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuyCampaignInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "campaign"; }
    static constexpr const char* boughtKey = "store_campaign_bought";

    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The pass that was bought, wherever it is paid. If its season has ended, the one that runs. Who has it already has the
// next one.
class BuyPassInvoker : public IPurchaseInvoker {
public:
    const char* Kind() const override { return "pass"; }
    std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const override;
    bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

}  // namespace game
