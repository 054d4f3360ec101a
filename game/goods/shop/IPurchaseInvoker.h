#pragma once

#include <string>

namespace game {

// Hands out one kind of the products that are sold for real money.
class IPurchaseInvoker {
public:
    virtual ~IPurchaseInvoker() = default;

    // Gives it to the player; it is saved right after. False: it cannot be given, and stays with the store.
    // AdditionalInfo: what the buyer said. Pending: it was left over, and no screen is waiting for it.
    virtual bool SuccessInvoke(const std::string& inApp, const std::string& additionalInfo, bool isFromPending) = 0;
    virtual bool CheckUseInApp(const std::string& inApp) const = 0;  // is it of this kind?
};

}  // namespace game
