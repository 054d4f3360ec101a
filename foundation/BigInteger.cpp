/*
 * Calculates with 64-bit integers while the values fit and with Boost's cpp_int when they do not.
 * Addition, subtraction and multiplication try the short way first and fall back to Whole, which
 * widens both sides, and From, which picks the storage for the result. A large value is shared
 * between copies and never modified in place: an operation replaces the pointer.
 */
#include "foundation/BigInteger.h"

#include <boost/multiprecision/cpp_int.hpp>
#include <cmath>
#include <iterator>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace foundation {

struct BigInteger::Large {
    boost::multiprecision::cpp_int value;
};

BigInteger::BigInteger(double value) {
    if (std::isfinite(value))
        *this = From({boost::multiprecision::cpp_int(std::trunc(value))});
}

BigInteger BigInteger::FromUnsigned(std::uint64_t value) { return From({value}); }

// Keeps the rule that large is set only for values outside the 64-bit range. A result that shrinks
// back into the range becomes small again, and ToLong relies on this.
BigInteger BigInteger::From(Large value) {
    BigInteger result;
    if (value.value >= INT64_MIN && value.value <= INT64_MAX)
        result.small = value.value.convert_to<std::int64_t>();
    else
        result.large = std::make_shared<const Large>(std::move(value));
    return result;
}

BigInteger::Large BigInteger::Whole() const { return large ? *large : Large{small}; }

std::optional<BigInteger> BigInteger::Parse(std::string_view text) {
    text = engine::Trimmed(text, " \t\r\n\v\f");
    if (text.empty())
        return {};
    const bool negative = text.front() == '-';
    if (negative || text.front() == '+')
        text.remove_prefix(1);
    constexpr std::size_t longest = 10'000;  // longer texts must be damaged, and reading them could take minutes
    if (text.empty() || text.size() > longest || text.find_first_not_of("0123456789") != text.npos)
        return {};
    // The library would read a number with a leading 0 as octal.
    text.remove_prefix(std::min(text.find_first_not_of('0'), text.size() - 1));
    // A text of zeros alone has kept its last digit, so "000" is read as 0.
    const BigInteger size = From({boost::multiprecision::cpp_int(std::string(text))});
    return negative ? -size : size;
}

// Subtracting from 0 also covers INT64_MIN, whose positive counterpart does not fit: the
// subtraction overflows and the result becomes large.
BigInteger BigInteger::operator-() const { return BigInteger() - *this; }

BigInteger& BigInteger::operator+=(const BigInteger& other) {
    // The builtin returns true on overflow. The sum is then calculated again from the operands,
    // which are still unchanged.
    if (std::int64_t sum; !large && !other.large && !__builtin_add_overflow(small, other.small, &sum))
        small = sum;
    else
        *this = From({Whole().value + other.Whole().value});
    return *this;
}

BigInteger& BigInteger::operator-=(const BigInteger& other) {
    if (std::int64_t rest; !large && !other.large && !__builtin_sub_overflow(small, other.small, &rest))
        small = rest;
    else
        *this = From({Whole().value - other.Whole().value});
    return *this;
}

BigInteger& BigInteger::operator*=(const BigInteger& other) {
    if (std::int64_t product; !large && !other.large && !__builtin_mul_overflow(small, other.small, &product))
        small = product;
    else
        *this = From({Whole().value * other.Whole().value});
    return *this;
}

BigInteger& BigInteger::operator/=(const BigInteger& other) {
    if (other == 0)
        throw engine::Error("division by zero");
    // Division has no short way. INT64_MIN / -1 would overflow in 64 bits, but here it gives a
    // large result.
    return *this = From({Whole().value / other.Whole().value});
}

BigInteger& BigInteger::operator%=(const BigInteger& other) {
    if (other == 0)
        throw engine::Error("division by zero");
    return *this = From({Whole().value % other.Whole().value});
}

std::strong_ordering BigInteger::Compare(const BigInteger& other) const {
    if (!large && !other.large)
        return small <=> other.small;
    return Whole().value.compare(other.Whole().value) <=> 0;
}

bool BigInteger::IsNegative() const { return large ? large->value < 0 : small < 0; }

int BigInteger::Bits() const {
    const boost::multiprecision::cpp_int size = abs(Whole().value);
    // msb does not accept 0. For -5 the size is 5, its highest bit is number 2, and the result is
    // 3.
    return size == 0 ? 0 : static_cast<int>(msb(size)) + 1;
}

std::int64_t BigInteger::ToLong() const {
    // A large value lies beyond one end of the range, so its sign alone tells which limit is
    // nearest.
    if (large)
        return IsNegative() ? INT64_MIN : INT64_MAX;
    return small;
}

std::string BigInteger::ToString() const { return large ? large->value.str() : std::to_string(small); }

// Mixes in the bytes of the size without its sign, the highest first: 258 gives 1 and then 2. The
// sign counts only through the starting value. Byte order, constants and the wrapping 32-bit
// multiplication all shape the result, so none of them may change.
std::int32_t BigInteger::Hash() const {
    std::vector<std::uint8_t> bytes;
    export_bits(Whole().value, std::back_inserter(bytes), 8);
    std::uint32_t hash = IsNegative() ? 2'166'136'261 : 0;
    for (const std::uint8_t byte : bytes)
        hash = (hash ^ byte) * 16'777'619;
    return static_cast<std::int32_t>(hash);
}

}  // namespace foundation
