#pragma once

#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

class BuyCrystalInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The royal chest opens by itself, however late it is paid.
class BuyChestInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// AdditionalInfo: the offer's id. Without it, the first that sells this product.
class BuyOfferInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuySubscriptionInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

class BuyCampaignInvoker : public IPurchaseInvoker {
public:
    static constexpr const char* boughtKey = "store_campaign_bought";

    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The pass of the season that runs, also for who has paid for an earlier one. Who has it already has the next one.
class BuyPassInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

}  // namespace game
