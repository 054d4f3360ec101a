#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace foundation {

class IProtectedVariable {
public:
    virtual ~IProtectedVariable() = default;

    virtual bool IsNegative() const = 0;
    // The other value must have the same type. The result of a subtraction may be negative.
    virtual std::unique_ptr<IProtectedVariable> AddValue(const IProtectedVariable& value) const = 0;
    virtual std::unique_ptr<IProtectedVariable> SpendValue(const IProtectedVariable& value) const = 0;
    virtual std::string ToValueString() const = 0;
    // With the format "N0", the result is a whole number with groups of digits.
    virtual std::string ToValueString(std::string_view format) const = 0;
    virtual std::string ToString() const = 0;  // in the form that saves use

protected:
    IProtectedVariable() = default;
    IProtectedVariable(const IProtectedVariable&) = default;
    IProtectedVariable& operator=(const IProtectedVariable&) = default;
};

}  // namespace foundation
