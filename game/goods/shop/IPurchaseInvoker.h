#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/core/PassName.h"
#include "game/goods/Reward.h"

namespace game {

// What the player gets for a product, as it was shown when the purchase began.
struct PaidGoods {
    void Describe(engine::Archive& archive) { archive("offer", offer)("rewards", rewards)("pass", pass); }

    std::string offer;
    std::vector<Reward> rewards;  // empty if the product is a right, such as a subscription
    framework::PassName pass;
};

class IPurchaseInvoker {
public:
    virtual ~IPurchaseInvoker() = default;

    // Saved with the purchase, so that the goods can still be given when the product is no longer sold.
    virtual const char* Kind() const = 0;
    virtual bool CheckUseInApp(const std::string& inApp) const = 0;
    // What the player gets for the product if he buys it now. Empty: the game has nothing to give for it, so it can't
    // be bought. additionalInfo was passed when the purchase began.
    virtual std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const {
        return PaidGoods();
    }
    // Gives the goods to the player; the caller saves right after that. isFromPending: an earlier purchase is
    // completed, and no screen is waiting for it.
    virtual void SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) = 0;
};

}  // namespace game
