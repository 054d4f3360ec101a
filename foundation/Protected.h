#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "foundation/BigInteger.h"
#include "foundation/IProtectedVariable.h"

namespace engine {
class Archive;
}

namespace foundation {

template <class T>
class Protected;
using PInt = Protected<std::int32_t>;
using PLong = Protected<std::int64_t>;
using PFloat = Protected<float>;
using PDouble = Protected<double>;
using PBigInteger = Protected<BigInteger>;

namespace detail {

// `Plain` is int, long, float, double or BigInteger. No type is implicitly converted to one with a smaller `width`.
template <class N>
struct Kind {};
template <std::integral N>
requires(!std::same_as<N, bool>) struct Kind<N> {
    static constexpr bool isLong = std::numeric_limits<N>::digits > 31;
    using Plain = std::conditional_t<isLong, std::int64_t, std::int32_t>;
    static constexpr int width = isLong;
};
template <>
struct Kind<float> {
    using Plain = float;
    static constexpr int width = 2;
};
template <>
struct Kind<double> {
    using Plain = double;
    static constexpr int width = 3;
};
template <>
struct Kind<BigInteger> {
    using Plain = BigInteger;
    static constexpr int width = 4;
};
template <class T>
struct Kind<Protected<T>> : Kind<T> {};

template <class N>
using Plain = typename Kind<N>::Plain;
template <class N>
concept Number = requires {
    typename Kind<N>::Plain;
};
template <class N>
constexpr bool isProtected = false;
template <class T>
constexpr bool isProtected<Protected<T>> = true;

// Every number can be converted to a BigInteger, but fractions only explicitly. A BigInteger can't be converted to
// other types.
template <class From, class To>
constexpr bool converts = std::same_as<Plain<To>, BigInteger> || !std::same_as<Plain<From>, BigInteger>;
template <class From, class To>
constexpr bool convertsUnasked = converts<From, To>&& Kind<From>::width <= Kind<To>::width &&
                                 !(std::same_as<Plain<To>, BigInteger> && std::floating_point<Plain<From>>);

template <class A, class B>
using Wider = std::conditional_t<(Kind<A>::width < Kind<B>::width), Protected<Plain<B>>, Protected<Plain<A>>>;
template <class A, class B>
concept Mixable = Number<A> && Number<B> &&
    (isProtected<A> || isProtected<B>)&&convertsUnasked<A, Wider<A, B>>&& convertsUnasked<B, Wider<A, B>>;

// A fraction that becomes a whole number is rounded towards zero, and limited to the range of an int or long. A long
// that becomes an int keeps its lower half.
template <class To, class From>
To Convert(const From& from) {
    if constexpr (std::same_as<To, From>) {
        return from;
    } else if constexpr (std::same_as<To, BigInteger> && std::floating_point<From>) {
        return Convert<std::int64_t>(from);
    } else if constexpr (std::integral<To> && std::floating_point<From>) {
        constexpr From end = -static_cast<From>(std::numeric_limits<To>::min());
        if (from >= end)
            return std::numeric_limits<To>::max();
        return from >= -end ? static_cast<To>(from) : from < -end ? std::numeric_limits<To>::min() : To();
    } else {
        return static_cast<To>(from);
    }
}

}  // namespace detail

// A number that players may want to increase by editing the memory or a save. It is used like an ordinary number, but
// is stored in a masked form. Its saved text contains a checksum, and a text that doesn't fit its checksum is read as
// zero.
template <class T>
class Protected final : public IProtectedVariable {
public:
    Protected() { Hide(T{}); }
    template <detail::Number N>
    requires(!std::same_as<N, Protected> && detail::converts<N, T>) explicit(!detail::convertsUnasked<N, T>)
        Protected(const N& value) {
        Hide(From(value));
    }

    T Value() const;
    template <detail::Number N>
    requires(!detail::isProtected<N> && detail::converts<T, N> &&
             (std::same_as<N, T> || !std::same_as<N, BigInteger>)) explicit(!detail::convertsUnasked<T, N>)
    operator N() const {
        return static_cast<N>(detail::Convert<detail::Plain<N>>(Value()));
    }

    Protected operator+() const { return *this; }
    Protected operator-() const { return Protected() - *this; }
    Protected& operator+=(const Protected& other) { return *this = *this + other; }
    Protected& operator-=(const Protected& other) { return *this = *this - other; }
    Protected& operator*=(const Protected& other) { return *this = *this * other; }
    Protected& operator/=(const Protected& other) { return *this = *this / other; }
    Protected& operator++() { return *this += Protected(1); }
    Protected& operator--() { return *this -= Protected(1); }
    Protected operator++(int) {
        const Protected before = *this;
        ++*this;
        return before;
    }
    Protected operator--(int) {
        const Protected before = *this;
        --*this;
        return before;
    }

    // Whole numbers wrap around, except for a BigInteger, which has no limit. Their division rounds towards zero, and a
    // division by zero throws.
    static Protected Sum(const Protected& a, const Protected& b);
    static Protected Difference(const Protected& a, const Protected& b);
    static Protected Product(const Protected& a, const Protected& b);
    static Protected Quotient(const Protected& a, const Protected& b);
    // Fractions count as equal if they are close. With NaN, both functions return false.
    static bool AreEqual(const Protected& a, const Protected& b);
    static bool AreDifferent(const Protected& a, const Protected& b);

    bool Equals(const IProtectedVariable& other) const;
    std::int32_t GetHashCode() const;

    bool IsNegative() const override;
    std::unique_ptr<IProtectedVariable> AddValue(const IProtectedVariable& value) const override;
    std::unique_ptr<IProtectedVariable> SpendValue(const IProtectedVariable& value) const override;
    std::string ToValueString() const override;
    std::string ToValueString(std::string_view format) const override;
    std::string ToString() const override;

    static Protected Parse(std::string_view str);
    static bool TryParse(std::string_view str, Protected& v);
    static bool IsGenuine(std::string_view str);

private:
    using Masked = std::conditional_t<std::same_as<T, BigInteger>, BigInteger,
                                      std::conditional_t<sizeof(T) == 4, std::int32_t, std::int64_t>>;
    using Check = std::conditional_t<std::same_as<T, BigInteger>, BigInteger, std::int32_t>;

    template <class N>
    static T From(const N& value) {
        if constexpr (detail::isProtected<N>)
            return detail::Convert<T>(value.Value());
        else
            return detail::Convert<T>(static_cast<detail::Plain<N>>(value));
    }
    void Hide(const T& value);
    static Protected Unmask(Check check, Masked masked, Masked key);

    Masked masked{}, key{};
};

template <class A, class B>
requires detail::Mixable<A, B>
auto operator+(const A& a, const B& b) { return detail::Wider<A, B>::Sum(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
auto operator-(const A& a, const B& b) { return detail::Wider<A, B>::Difference(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
auto operator*(const A& a, const B& b) { return detail::Wider<A, B>::Product(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
auto operator/(const A& a, const B& b) { return detail::Wider<A, B>::Quotient(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
bool operator==(const A& a, const B& b) { return detail::Wider<A, B>::AreEqual(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
bool operator!=(const A& a, const B& b) { return detail::Wider<A, B>::AreDifferent(a, b); }
template <class A, class B>
requires detail::Mixable<A, B>
auto operator<=>(const A& a, const B& b) { return detail::Wider<A, B>(a).Value() <=> detail::Wider<A, B>(b).Value(); }

// The value is saved as its text. If the text is damaged, it is read as zero. Ordinary numbers aren't accepted, because
// anybody could write them into a save. Values that configuration files set must therefore have ordinary types.
template <class T>
void DescribeValue(engine::Archive& archive, Protected<T>& value);

extern template class Protected<std::int32_t>;
extern template class Protected<std::int64_t>;
extern template class Protected<float>;
extern template class Protected<double>;
extern template class Protected<BigInteger>;

}  // namespace foundation
