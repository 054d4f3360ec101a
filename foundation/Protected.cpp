/*
 * Keeps a number in memory as a masked value and a random key. Hide creates both, and Value joins
 * them again. Arithmetic works on the plain values, and the result gets a new key when it is
 * turned into a Protected. ToString writes a checksum, the masked value and the key; TryParse
 * reads them, and Unmask compares the checksum before it accepts the number. DescribeValue uses
 * this text for archives.
 */
#include "foundation/Protected.h"

#include <algorithm>
#include <array>
#include <bit>
#include <charconv>
#include <cmath>
#include <optional>
#include <random>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/language/Format.h"

namespace foundation {
namespace {

// Keys needn't be secure against guessing. They only have to be different for each value.
std::uint64_t RandomBits() {
    // Each thread has its own generator, seeded at its first use, so no lock is needed.
    thread_local std::mt19937_64 random{std::random_device{}()};
    return random();
}

template <class K>
K NewKey() {
    // Zero is replaced after the cast, because the lower half of a 64-bit number can be zero by
    // itself. A zero key would leave the value unmasked.
    const auto key = static_cast<K>(RandomBits());
    return key != 0 ? key : 1;
}

BigInteger NewKey(int bits) {
    // Starts with 1 to 2^61, so the key is positive. Each round appends 62 random bits, until the
    // key is about as long as the value or longer: 130 bits need two rounds.
    BigInteger key = static_cast<std::int64_t>(RandomBits() >> 3) + 1;
    for (constexpr int more = 62; bits > more; bits -= more)
        key = key * (std::int64_t{1} << more) + static_cast<std::int64_t>(RandomBits() >> 2);
    return key;
}

template <class M, class T>
M BitsOf(const T& value) {
    return std::bit_cast<M>(value);
}

// Both halves count: 4294967301, which is 2^32 + 5, gives 5 ^ 1 = 4.
std::int32_t Folded(std::int64_t bits) {
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(bits) ^ static_cast<std::uint32_t>(bits >> 32));
}

// Overflow is undefined for signed numbers, but unsigned ones wrap around: as an int, 2147483647 +
// 1 becomes -2147483648.
template <class T>
T Wrapped(T a, T b, auto calculate) {
    using Unsigned = std::make_unsigned_t<T>;
    return static_cast<T>(calculate(static_cast<Unsigned>(a), static_cast<Unsigned>(b)));
}

template <class T, class C>
T Calculate(const T& a, const T& b, C calculate) {
    if constexpr (std::integral<T>)
        return Wrapped(a, b, calculate);
    else
        return calculate(a, b);
}

// How close two fractions must be to count as equal in == and Equals.
template <class T>
constexpr T close = 0;
template <>
constexpr float close<float> = 0.01f;
template <>
constexpr double close<double> = 0.00001;
// Applies to float and double alike, so Equals is stricter than == for float and looser for
// double.
constexpr float closeForEquals = 0.001f;

template <class N>
std::optional<N> ReadField(std::string_view text) {
    const std::optional<BigInteger> number = BigInteger::Parse(text);
    if constexpr (std::same_as<N, BigInteger>) {
        return number;
    } else {
        // The range is checked before the cast, which would turn 4294967301 into 5 for an int.
        if (!number || *number < std::numeric_limits<N>::min() || *number > std::numeric_limits<N>::max())
            return {};
        return static_cast<N>(number->ToLong());
    }
}

// Writes as many digits as the type holds, and an exponent for very large and very small numbers. The result is the
// same in every language.
template <std::floating_point T>
std::string PlainText(T value) {
    constexpr int digits = sizeof(T) == 4 ? 7 : 15;
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value < 0 ? "-Infinity" : "Infinity";
    // Also catches -0, which would otherwise be written with its sign.
    if (value == 0)
        return "0";
    std::array<char, 32> text;
    char* end = std::to_chars(text.data(), text.data() + text.size(), value, std::chars_format::general, digits).ptr;
    std::replace(text.data(), end, 'e', 'E');
    return {text.data(), end};
}

std::string InGroups(std::string digits, const engine::Culture& culture) {
    const int first = digits.starts_with('-');
    int group = culture.FirstGroup();
    // Goes from right to left, so that a new separator doesn't move the places still to come.
    // `first` prevents a separator right after the sign: with groups of three, -123456 becomes
    // -123,456.
    for (int place = static_cast<int>(digits.size()) - group; group > 0 && place > first; place -= group) {
        digits.insert(static_cast<std::size_t>(place), culture.Comma());
        group = culture.OtherGroups();
    }
    return digits;
}

template <class N>
std::string DigitsOf(const N& number) {
    if constexpr (std::same_as<N, BigInteger>)
        return number.ToString();
    else
        return std::to_string(number);
}

}  // namespace

template <class T>
void Protected<T>::Hide(const T& value) {
    if constexpr (std::same_as<T, BigInteger>) {
        // A BigInteger has no fixed width for XOR, so its key is added instead, and has to grow
        // with the value.
        key = NewKey(value.Bits());
        masked = value + key;
    } else {
        key = NewKey<Masked>();
        // XOR with the same key restores the value: 5 with the key 9 is stored as 12, and 12 ^ 9
        // is 5.
        masked = BitsOf<Masked>(value) ^ key;
    }
}

template <class T>
T Protected<T>::Value() const {
    if constexpr (std::same_as<T, BigInteger>)
        return masked - key;
    else
        return BitsOf<T>(static_cast<Masked>(masked ^ key));
}

template <class T>
Protected<T> Protected<T>::Sum(const Protected& a, const Protected& b) {
    return Calculate(a.Value(), b.Value(), [](auto x, auto y) { return x + y; });
}

template <class T>
Protected<T> Protected<T>::Difference(const Protected& a, const Protected& b) {
    return Calculate(a.Value(), b.Value(), [](auto x, auto y) { return x - y; });
}

template <class T>
Protected<T> Protected<T>::Product(const Protected& a, const Protected& b) {
    return Calculate(a.Value(), b.Value(), [](auto x, auto y) { return x * y; });
}

template <class T>
Protected<T> Protected<T>::Quotient(const Protected& a, const Protected& b) {
    if constexpr (std::integral<T>) {
        if (b.Value() == 0)
            throw engine::Error("division by zero");
        if (b.Value() == -1)
            return Difference({}, a);  // the lowest number has no positive counterpart, so it wraps around
    }
    return a.Value() / b.Value();
}

template <class T>
bool Protected<T>::AreEqual(const Protected& a, const Protected& b) {
    if constexpr (std::floating_point<T>)
        return std::abs(a.Value() - b.Value()) < close<T>;
    else
        return a.Value() == b.Value();
}

template <class T>
bool Protected<T>::AreDifferent(const Protected& a, const Protected& b) {
    if constexpr (std::floating_point<T>)
        return std::abs(a.Value() - b.Value()) > close<T>;
    else
        return a.Value() != b.Value();
}

template <class T>
bool Protected<T>::Equals(const IProtectedVariable& other) const {
    // Another type gives null and thus false, so a PInt of 5 doesn't equal a PLong of 5.
    const auto* same = dynamic_cast<const Protected*>(&other);
    if constexpr (std::floating_point<T>)
        return same && std::abs(Value() - same->Value()) < closeForEquals;
    else
        return same && Value() == same->Value();
}

// Also serves as the checksum in saved texts, so after a change here, existing saves would be read
// as zero.
template <class T>
std::int32_t Protected<T>::GetHashCode() const {
    if constexpr (std::same_as<T, BigInteger>)
        return Value().Hash();
    else if constexpr (sizeof(T) == 4)
        return BitsOf<std::int32_t>(Value());
    else
        return Folded(BitsOf<std::int64_t>(Value()));
}

template <class T>
bool Protected<T>::IsNegative() const {
    return Value() < 0;
}

// Throws std::bad_cast if the other value has a different type. The result is a new object, and
// both operands stay unchanged.
template <class T>
std::unique_ptr<IProtectedVariable> Protected<T>::AddValue(const IProtectedVariable& value) const {
    return std::make_unique<Protected>(Sum(*this, dynamic_cast<const Protected&>(value)));
}

// Doesn't check whether there is enough to spend: 5 - 8 gives -3, which callers can detect with
// IsNegative.
template <class T>
std::unique_ptr<IProtectedVariable> Protected<T>::SpendValue(const IProtectedVariable& value) const {
    return std::make_unique<Protected>(Difference(*this, dynamic_cast<const Protected&>(value)));
}

template <class T>
std::string Protected<T>::ToValueString() const {
    if constexpr (std::floating_point<T>)
        return PlainText(Value());
    else
        return DigitsOf(Value());
}

template <class T>
std::string Protected<T>::ToValueString(std::string_view format) const {
    const std::string pattern = "{0:" + std::string(format) + "}";
    if constexpr (std::floating_point<T>)
        return engine::Format(pattern, {Value()});
    else if constexpr (std::integral<T>)
        return engine::Format(pattern, {std::int64_t{Value()}});
    else if (const T value = Value(); value == value.ToLong())
        return engine::Format(pattern, {value.ToLong()});
    else
        return InGroups(value.ToString(), engine::Culture::Local());  // too large for Format, so `format` is ignored
}

// The format is: checksum | masked number | key.
template <class T>
std::string Protected<T>::ToString() const {
    // The masked bits of a fraction are written as a whole number, so no digits are lost. A PInt
    // of 5 with the key 9 gives 5|12|9.
    return std::to_string(GetHashCode()) + "|" + DigitsOf(masked) + "|" + DigitsOf(key);
}

template <class T>
Protected<T> Protected<T>::Unmask(Check check, Masked masked, Masked key) {
    Protected saved;
    saved.masked = std::move(masked);
    saved.key = std::move(key);
    // Hide never creates a zero key. With one, the text would show the plain number, as in 5|5|0.
    if (saved.key == 0 || check != saved.GetHashCode())
        return {};
    return saved.Value();
}

template <class T>
Protected<T> Protected<T>::Parse(std::string_view str) {
    Protected parsed;
    // Throws only if there are three fields and one of them can't be read. Another number of
    // fields gives zero, and so does a wrong checksum.
    if (engine::Split(str, '|').size() == 3 && !TryParse(str, parsed))
        throw engine::Error("expected a saved number such as 5|12|9, found \"" + std::string(str) + "\"");
    return parsed;
}

// The result only tells whether the fields could be read. With a wrong checksum, it is still true
// and `v` is zero; IsGenuine tells the difference for a text such as 7|12|9, because the checksum
// of zero isn't 7.
template <class T>
bool Protected<T>::TryParse(std::string_view str, Protected& v) {
    v = {};
    const std::vector<std::string_view> fields = engine::Split(str, '|');
    if (fields.size() < 3)
        return false;
    const auto check = ReadField<Check>(fields[0]);
    const auto masked = ReadField<Masked>(fields[1]);
    const auto key = ReadField<Masked>(fields[2]);
    if (!check || !masked || !key)
        return false;
    v = Unmask(*check, *masked, *key);
    return true;
}

// Returns whether the text contains the checksum of the number that TryParse reads from it. An edited text is read as
// zero.
template <class T>
bool Protected<T>::IsGenuine(std::string_view str) {
    Protected saved;
    return TryParse(str, saved) && ReadField<Check>(engine::Split(str, '|').front()) == saved.GetHashCode();
}

template <class T>
void DescribeValue(engine::Archive& archive, Protected<T>& value) {
    std::string text = value.ToString();
    archive.Value(text);
    // The result can be ignored, because TryParse leaves zero in `value` if it fails.
    if (archive.Reading())
        Protected<T>::TryParse(text, value);
}

// The templates are defined in this file, so a further type needs a line here and in the header.
// DescribeValue isn't a member, so it is listed separately for each type.
template class Protected<std::int32_t>;
template class Protected<std::int64_t>;
template class Protected<float>;
template class Protected<double>;
template class Protected<BigInteger>;
template void DescribeValue(engine::Archive&, PInt&);
template void DescribeValue(engine::Archive&, PLong&);
template void DescribeValue(engine::Archive&, PFloat&);
template void DescribeValue(engine::Archive&, PDouble&);
template void DescribeValue(engine::Archive&, PBigInteger&);

}  // namespace foundation
