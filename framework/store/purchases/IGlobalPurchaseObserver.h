#pragma once

#include <cstdint>
#include <string>

namespace framework {
class PurchaseAnswer;

enum class Handout {
    Granted,        // the goods were given; the purchase is confirmed once the player's save contains them
    GrantedBefore,  // the goods were given earlier; the store has only reported the purchase again
    Refused,        // the goods can't be given now; the store keeps the purchase and reports it again at the next start
};

// Is told how the store's purchases end, wherever they were started, and hands out the goods.
class IGlobalPurchaseObserver {
public:
    virtual ~IGlobalPurchaseObserver() = default;

    virtual Handout PurchaseSucceeded(const std::string& iapName, const PurchaseAnswer& answer) = 0;
    virtual void PurchaseCanceled(const std::string& iapName) = 0;
    virtual void PurchaseFailed(const std::string& iapName, std::int64_t code, const std::string& message,
                                const std::string& receipt) = 0;
};

}  // namespace framework
