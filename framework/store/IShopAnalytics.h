/*
 * Receives the shop's events for analytics, from ShopCurrency and ZELKShoppingManager. Both look
 * it up as a feature and go on without reporting if there is none.
 */
#pragma once

#include <cstdint>
#include <string>

namespace framework {
class EventParameters;
class PurchaseAnswer;
class ZELKPurchaseAdditionalData;
class ZELKShopItem;

class IShopAnalytics {
public:
    virtual ~IShopAnalytics() = default;

    virtual void SendEvent(const std::string& name) = 0;

    // The amount is the item's dollar equivalent multiplied by the backend's storeTax.
    // typeOfPurchaser is the type from before the purchase, and currentHardCurrency is empty if
    // the game has no hard currency.
    virtual void Purchase(const ZELKShopItem& item, double amount, const std::string& currentHardCurrency,
                          const std::string& typeOfPurchaser, const ZELKPurchaseAdditionalData& additionalData,
                          const PurchaseAnswer& answer) = 0;
    virtual void PurchaseSucceded(const ZELKShopItem& item) = 0;
    virtual void PurchaseFailed(const ZELKShopItem& item, std::int64_t errorCode, const std::string& errorMessage,
                                const std::string& receipt) = 0;

    // Reports a past day, with the amount the player has now.
    virtual void DayHardCurrency(std::int64_t day, const std::string& amount) = 0;
    // Here and in the next two methods, current is the value before the change.
    virtual void AddCurrency(const std::string& name, const std::string& current, const std::string& added,
                             const EventParameters& additionalInformation) = 0;
    virtual void SpendCurrency(const std::string& name, const std::string& current, const std::string& spent,
                               const EventParameters& additionalInformation) = 0;
    virtual void ReplaceCurrency(const std::string& name, const std::string& current, const std::string& next,
                                 const EventParameters& additionalInformation) = 0;
};

}  // namespace framework
