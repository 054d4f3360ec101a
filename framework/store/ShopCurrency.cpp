/*
 * Changes a currency's value and reports the change to analytics. Both ways of changing it first
 * put the old value into text, because the report needs it after the value has been replaced.
 */
#include "framework/store/ShopCurrency.h"

#include <utility>

#include "foundation/Logger.h"
#include "framework/core/QNGC.h"
#include "framework/store/IShopAnalytics.h"

namespace framework {

using foundation::IProtectedVariable;

static constexpr const char* whole = "N0";

ShopCurrency::ShopCurrency(std::unique_ptr<IProtectedVariable> value, std::string nameForAnalytics,
                           bool alwaysSendAnalytics, bool isHard)
    : nameForAnalytics(std::move(nameForAnalytics)),
      alwaysSendAnalytics(alwaysSendAnalytics),
      isHard(isHard),
      value(std::move(value)) {}

// Adds or spends, and returns whether anything was done. If 30 is added to 100, the report
// contains 100 as the current value and 30 as the added one, not the result 130.
bool ShopCurrency::Change(Kind kind, const IProtectedVariable& amount, const EventParameters& additionalInformation) {
    if (amount.IsNegative()) {
        foundation::Logger::Warning("ShopCurrency", "Negative value");
        return false;
    }
    const std::string before = value->ToValueString(whole);
    // AddValue and SpendValue return a new object, which replaces the old one.
    value = kind == Kind::Add ? value->AddValue(amount) : value->SpendValue(amount);
    auto* analytics = alwaysSendAnalytics ? QNGC::Feature<IShopAnalytics>() : nullptr;
    if (analytics && kind == Kind::Add)
        analytics->AddCurrency(nameForAnalytics, before, amount.ToValueString(whole), additionalInformation);
    else if (analytics)
        analytics->SpendCurrency(nameForAnalytics, before, amount.ToValueString(whole), additionalInformation);
    return true;
}

// Takes ownership of next, which must not be null, since its text is read for the report.
void ShopCurrency::Replace(std::unique_ptr<IProtectedVariable> next, const EventParameters& additionalInformation) {
    const std::string before = value->ToValueString(whole);
    value = std::move(next);
    if (auto* analytics = alwaysSendAnalytics ? QNGC::Feature<IShopAnalytics>() : nullptr)
        analytics->ReplaceCurrency(nameForAnalytics, before, value->ToValueString(whole), additionalInformation);
}

}  // namespace framework
