/*
 * Fills a shop item from two sources: Describe ties the game's own settings to their keys, and
 * UpdateMetadata copies what the store reports. For subscriptions, the store's JSON text is also
 * parsed into SubInfo.
 */
#include "framework/store/purchases/PurchaseZELKItem.h"

#include <exception>
#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "foundation/Logger.h"

namespace framework {

SubscriptionAdditionalInfo::SubscriptionAdditionalInfo(const std::string& details) {
    constexpr double micros = 1'000'000;
    const engine::Json tree = engine::ParseJson(details, "subscription");
    const engine::JsonView from(tree);
    subscriptionPeriod = from["subscriptionPeriod"].Text();
    trialSubPeriod = from["freeTrialPeriod"].Text();
    introductoryPriceNumberOfPeriods = from["introductoryPriceCycles"].Int();
    // The store gives the amount in millionths of the currency unit: 1990000 is 1.99.
    introductoryPrice = from["introductoryPriceAmountMicros"].Double() / micros;
    introductoryPriceLocale = from["price_currency_code"].Text();
}

void PurchaseZELKItem::Describe(engine::Archive& archive) {
    archive("product_type", Type)("iap", IapName)("iap_ios", InternalIosIapName)("iap_android", InternalAndroidIapName);
    archive("equivalent", DollarEquivalent)("default_price", DefaultPrice)("offer_id", OfferId);
}

void PurchaseZELKItem::UpdateMetadata(const engine::Product& product) {
    LocalizedCurrency = product.currency;
    LocalizedTitle = product.title;
    internalLocalizedPrice = product.price;
    // Cleared first, so that a product without details, or with unreadable ones, doesn't keep the
    // information of an earlier update.
    SubInfo.reset();
    if (product.type == ProductType::Subscription && product.available && !product.details.empty())
        try {
            SubInfo.emplace(product.details);
        } catch (const std::exception& error) {  // the item can be sold without these details
            foundation::Logger::Warning("PurchaseZELKItem", IapName + ": " + error.what());
        }
    // Raised last, so that listeners see the new texts and SubInfo together, even if the details
    // couldn't be read.
    OnUpdated.Raise();
}

}  // namespace framework
