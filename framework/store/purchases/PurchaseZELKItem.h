#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/phone/Billing.h"

namespace framework {

using engine::ProductType;

enum class IOSUnitType { None = -1, D, W, M, Y };

class SubscriptionAdditionalInfo {
public:
    SubscriptionAdditionalInfo() = default;
    // `details` is the store's own JSON text; throws if it can't be read.
    explicit SubscriptionAdditionalInfo(const std::string& details);

    std::string subscriptionPeriod, trialSubPeriod;  // such as "P1M" for a month and "P3D" for three days
    int introductoryPriceNumberOfPeriods = 0;
    double introductoryPrice = 0;
    std::string introductoryPriceLocale;  // the currency of the introductory price, such as "USD"
    int numberOfUnits = -1;               // only for iPhones: the period's length, in units of unitType
    IOSUnitType unitType = IOSUnitType::None;
};

class PurchaseZELKItem {
public:
    virtual ~PurchaseZELKItem() = default;
    virtual void Describe(engine::Archive& archive);

    ProductType Type = ProductType::Consumable;
    std::string IapName;                                     // the same name for all stores
    std::string InternalIosIapName, InternalAndroidIapName;  // the name in each store, if it differs from IapName
    double DollarEquivalent = 0;
    std::string DefaultPrice;  // shown until the store has sent its price
    std::optional<std::string> OfferId;
    std::string PlatformInAppName() const { return InternalAndroidIapName.empty() ? IapName : InternalAndroidIapName; }
    std::string IosIapName() const { return InternalIosIapName.empty() ? IapName : InternalIosIapName; }

    void UpdateMetadata(const engine::Product& product);
    std::string LocalizedTitle, LocalizedCurrency;
    const std::string& LocalizedPrice() const {
        return internalLocalizedPrice ? *internalLocalizedPrice : DefaultPrice;
    }
    std::optional<SubscriptionAdditionalInfo> SubInfo;
    engine::Event<> OnUpdated;

private:
    std::optional<std::string> internalLocalizedPrice;
};

}  // namespace framework
