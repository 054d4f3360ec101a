#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace foundation {

// A whole number without a limit, for amounts that grow forever. Numbers that fit into std::int64_t need no extra
// memory.
class BigInteger {
public:
    BigInteger() = default;
    template <std::integral N>
    BigInteger(N value) {
        if (std::cmp_less_equal(value, INT64_MAX))
            small = static_cast<std::int64_t>(value);
        else
            *this = FromUnsigned(static_cast<std::uint64_t>(value));
    }
    explicit BigInteger(double value);  // rounds towards zero; 0 for NaN and infinity

    static std::optional<BigInteger> Parse(std::string_view text);

    BigInteger operator-() const;
    BigInteger& operator+=(const BigInteger& other);
    BigInteger& operator-=(const BigInteger& other);
    BigInteger& operator*=(const BigInteger& other);
    BigInteger& operator/=(const BigInteger& other);  // rounds towards zero; throws when dividing by zero
    BigInteger& operator%=(const BigInteger& other);  // the result has the sign of the left side
    friend BigInteger operator+(BigInteger a, const BigInteger& b) { return a += b; }
    friend BigInteger operator-(BigInteger a, const BigInteger& b) { return a -= b; }
    friend BigInteger operator*(BigInteger a, const BigInteger& b) { return a *= b; }
    friend BigInteger operator/(BigInteger a, const BigInteger& b) { return a /= b; }
    friend BigInteger operator%(BigInteger a, const BigInteger& b) { return a %= b; }
    friend std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b) { return a.Compare(b); }
    friend bool operator==(const BigInteger& a, const BigInteger& b) { return a.Compare(b) == 0; }

    bool IsNegative() const;
    int Bits() const;             // number of bits without the sign: 0 for 0, 3 for 5
    std::int64_t ToLong() const;  // the nearest number that fits
    std::string ToString() const;
    std::int32_t Hash() const;  // the checksum in saved numbers (see Protected), so it must never change

private:
    struct Large;

    static BigInteger FromUnsigned(std::uint64_t value);
    static BigInteger From(Large value);
    std::strong_ordering Compare(const BigInteger& other) const;
    Large Whole() const;

    std::int64_t small = 0;
    std::shared_ptr<const Large> large;
};

}  // namespace foundation
