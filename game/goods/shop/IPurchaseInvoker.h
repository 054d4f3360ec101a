#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/core/PassName.h"
#include "game/goods/Reward.h"

namespace game {

// What a product brings, as it was shown when somebody began to buy it.
struct PaidGoods {
    void Describe(engine::Archive& archive) { archive("offer", offer)("rewards", rewards)("pass", pass); }

    std::string offer;            // its id, where one sells it
    std::vector<Reward> rewards;  // none: a right, such as a knighthood
    framework::PassName pass;     // of the season's pass that it opens, if any
};

// Hands out one kind of the products that are sold for real money.
class IPurchaseInvoker {
public:
    virtual ~IPurchaseInvoker() = default;

    virtual const char* Kind() const = 0;  // by which it finds its goods again, also when nobody sells the product
    virtual bool CheckUseInApp(const std::string& inApp) const = 0;  // is it of this kind?
    // By today's numbers, or else by those with which the game was shipped. None: neither has it.
    // AdditionalInfo: what the buyer said.
    virtual std::optional<PaidGoods> GoodsOf(const std::string& inApp, const std::string& additionalInfo) const {
        return PaidGoods();
    }
    // Gives it to the player; it is saved right after. False: it cannot be given, and stays with the store.
    // Pending: it was left over, and no screen is waiting for it.
    virtual bool SuccessInvoke(const std::string& inApp, const PaidGoods& goods, bool isFromPending) = 0;
};

}  // namespace game
