#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace foundation {

// An amount of any protected kind, for code that adds, spends and shows without knowing which.
class IProtectedVariable {
public:
    virtual ~IProtectedVariable() = default;

    virtual bool IsNegative() const = 0;
    // The other value must be of the same kind. Spending more than there is gives a negative value.
    virtual std::unique_ptr<IProtectedVariable> AddValue(const IProtectedVariable& value) const = 0;
    virtual std::unique_ptr<IProtectedVariable> SpendValue(const IProtectedVariable& value) const = 0;
    virtual std::string ToValueString() const = 0;  // the plain number
    virtual std::string ToValueString(
        std::string_view format) const = 0;    // "N0": whole, in groups, as the player writes
    virtual std::string ToString() const = 0;  // for saves

protected:
    IProtectedVariable() = default;
    IProtectedVariable(const IProtectedVariable&) = default;
    IProtectedVariable& operator=(const IProtectedVariable&) = default;
};

}  // namespace foundation
