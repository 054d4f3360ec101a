/*
 * Plain data about a discounted price for a subscription: its length, its way of payment and the
 * signed details of the payment. PurchasesModule keeps such records by the name of the discounted
 * offer.
 */
#pragma once

#include <cstdint>
#include <string>

namespace framework {

enum class SubscriptionPeriod { Day, Week, Month, Year };
enum class PaymentMode { PayAsYouGo, PayUpFront, FreeTrial };

class SKPaymentDiscountInfo {
public:
    std::string identifier, keyIdentifier, nonce, signature;
    std::int64_t timestamp = 0;
};

class DiscountInfo {
public:
    std::string parentIAP, iAP;
    double numberOfPeriods = 0;
    framework::SubscriptionPeriod subscriptionPeriod = SubscriptionPeriod::Day;
    double price = 0;
    framework::PaymentMode paymentMode = PaymentMode::PayAsYouGo;
    SKPaymentDiscountInfo paymentInfo;
};

}  // namespace framework
