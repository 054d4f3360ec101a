#pragma once

#include <cstdint>
#include <string>

namespace framework {

enum class SubscriptionPeriod { Day, Week, Month, Year };
enum class PaymentMode { PayAsYouGo, PayUpFront, FreeTrial };

// By which a store believes that the makers grant a discount.
class SKPaymentDiscountInfo {
public:
    std::string identifier, keyIdentifier, nonce, signature;
    std::int64_t timestamp = 0;
};

// A subscription that costs less for a while.
class DiscountInfo {
public:
    std::string parentIAP, iAP;  // the subscription, and the offer that makes it cheaper
    double numberOfPeriods = 0;
    framework::SubscriptionPeriod subscriptionPeriod = SubscriptionPeriod::Day;
    double price = 0;
    framework::PaymentMode paymentMode = PaymentMode::PayAsYouGo;
    SKPaymentDiscountInfo paymentInfo;
};

}  // namespace framework
