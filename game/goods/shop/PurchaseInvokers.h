#pragma once

#include "game/goods/shop/IPurchaseInvoker.h"

namespace game {

class BuyCrystalInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// The royal chest waits until a screen opens it: see PaidChests.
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

// The pass of the season that runs. Who has paid before it began waits for it.
class BuyPassInvoker : public IPurchaseInvoker {
public:
    bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) override;
    bool CheckUseInApp(const std::string& inApp) const override;
};

// Royal chests that are paid for and not opened yet. They outlast a restart.
namespace PaidChests {

void Add(const std::string& inApp);
bool Take(const std::string& inApp);  // true: there was one, and whoever asks opens it now

}  // namespace PaidChests

}  // namespace game
