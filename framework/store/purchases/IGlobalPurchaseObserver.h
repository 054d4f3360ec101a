#pragma once

#include <cstdint>
#include <string>

namespace framework {
class PurchaseAnswer;

enum class Handout {
    Granted,        // and confirmed as soon as the player's save holds the goods
    GrantedBefore,  // the store tells it once more
    Refused,        // nobody knows what it is: the store keeps it, and tells again at the next start
};

// Hears how every purchase ends, whoever began it, and hands out the goods.
class IGlobalPurchaseObserver {
public:
    virtual ~IGlobalPurchaseObserver() = default;

    virtual Handout PurchaseSucceeded(const std::string& iapName, const PurchaseAnswer& answer) = 0;
    virtual void PurchaseCanceled(const std::string& iapName) = 0;
    virtual void PurchaseFailed(const std::string& iapName, std::int64_t code, const std::string& message,
                                const std::string& receipt) = 0;
};

}  // namespace framework
