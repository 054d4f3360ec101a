#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/phone/Billing.h"

namespace framework {

using engine::ProductType;

enum class IOSUnitType { None = -1, D, W, M, Y };

// What the store tells of a subscription besides its price.
class SubscriptionAdditionalInfo {
public:
    SubscriptionAdditionalInfo() = default;
    explicit SubscriptionAdditionalInfo(const std::string& details);  // the store's own; throws when it is no JSON

    std::string subscriptionPeriod, trialSubPeriod;  // "P1M", "P3D"
    int introductoryPriceNumberOfPeriods = 0;
    double introductoryPrice = 0;
    std::string introductoryPriceLocale;  // its currency: "USD"
    int numberOfUnits = -1;               // of its period, as the other platform's store says it
    IOSUnitType unitType = IOSUnitType::None;
};

// One product that the game sells for real money.
class PurchaseZELKItem {
public:
    virtual ~PurchaseZELKItem() = default;
    virtual void Describe(engine::Archive& archive);

    ProductType Type = ProductType::Consumable;
    std::string IapName;                                     // by which everybody asks for it
    std::string InternalIosIapName, InternalAndroidIapName;  // in one of the stores, where it differs
    double DollarEquivalent = 0;                             // about what it costs, in US dollars
    std::string DefaultPrice;                                // shown until the store has told its own
    std::optional<std::string> OfferId;                      // the offer that it belongs to
    std::string PlatformInAppName() const { return InternalAndroidIapName.empty() ? IapName : InternalAndroidIapName; }
    std::string IosIapName() const { return InternalIosIapName.empty() ? IapName : InternalIosIapName; }

    // What the store says of it.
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
