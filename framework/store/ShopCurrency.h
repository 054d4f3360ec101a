#pragma once

#include <memory>
#include <optional>
#include <string>

#include "foundation/IProtectedVariable.h"

namespace framework {
class EventParameters;

// A currency of the game. If alwaysSendAnalytics is set, its changes are reported to the developers.
class ShopCurrency {
public:
    ShopCurrency(std::unique_ptr<foundation::IProtectedVariable> value, std::string nameForAnalytics,
                 bool alwaysSendAnalytics, bool isHard);

    const std::string nameForAnalytics;
    const bool alwaysSendAnalytics;
    const bool isHard;  // true: it can be bought with real money

    // T must be the type of the currency's value, such as foundation::PLong; otherwise this throws.
    template <class T>
    T GetValue() const {
        return dynamic_cast<const T&>(*value);
    }
    // AddValue and SpendValue return the new value. For a negative amount, they change nothing and return no value.
    template <class T>
    std::optional<T> AddValue(const T& amount, const EventParameters& additionalInformation) {
        return Change(Kind::Add, amount, additionalInformation) ? std::optional(GetValue<T>()) : std::nullopt;
    }
    template <class T>
    std::optional<T> SpendValue(const T& amount, const EventParameters& additionalInformation) {
        return Change(Kind::Spend, amount, additionalInformation) ? std::optional(GetValue<T>()) : std::nullopt;
    }
    template <class T>
    T ReplaceValue(const T& newValue, const EventParameters& additionalInformation) {
        Replace(std::make_unique<T>(newValue), additionalInformation);
        return newValue;
    }

    std::string ToString() const { return value->ToString(); }
    std::string ToValueString() const { return value->ToValueString(); }
    std::string ToValueString(const std::string& format) const { return value->ToValueString(format); }

private:
    enum class Kind { Add, Spend };

    bool Change(Kind kind, const foundation::IProtectedVariable& amount, const EventParameters& additionalInformation);
    void Replace(std::unique_ptr<foundation::IProtectedVariable> next, const EventParameters& additionalInformation);

    std::unique_ptr<foundation::IProtectedVariable> value;
};

}  // namespace framework
