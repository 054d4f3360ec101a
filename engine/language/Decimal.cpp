/*
 * Turns a number into text digits with std::to_chars and does the rest of the work on those
 * digits, so rounding is decimal and brings in no binary error. The constructors hand their text
 * to Read, which fills digits, count, whole and negative. Round then shortens the digits, and the
 * Append methods write them out. Read and Round both end in Trim, on whose clean state the writing
 * methods rely.
 */
#include "engine/language/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

#include "engine/language/Culture.h"

namespace engine {

Decimal::Decimal(std::int64_t number) {
    std::array<char, 24> text;
    const char* end = std::to_chars(text.data(), text.data() + text.size(), number).ptr;
    Read(text.data(), end);
}

Decimal::Decimal(double number) {
    std::array<char, 32> text;
    const char* end = std::to_chars(text.data(), text.data() + text.size(), number, std::chars_format::scientific).ptr;
    Read(text.data(), end);
}

// A seventh digit is as far as a float can be relied on, so 0.1f becomes 0.1. From 1e7 on, seven
// digits would turn 16777216 into 16777220, so the shortest exact form is used instead.
Decimal::Decimal(float number) {
    std::array<char, 32> text;
    char* const last = text.data() + text.size();
    const char* end = std::abs(number) < 1e7f
                          ? std::to_chars(text.data(), last, number, std::chars_format::scientific, 6).ptr
                          : std::to_chars(text.data(), last, number, std::chars_format::scientific).ptr;
    Read(text.data(), end);
}

// Takes "123" or "1.23e+02". Without an exponent, whole is the count of digits; with one, it is
// the exponent plus 1, here 3. The number must be finite, as letters would be stored as digits.
void Decimal::Read(const char* begin, const char* end) {
    negative = *begin == '-';
    begin += negative;
    const char* mantissa = std::find(begin, end, 'e');
    for (const char* at = begin; at != mantissa; ++at)
        if (*at != '.')
            digits[count++] = *at;
    whole = count;
    if (mantissa != end) {
        int exponent = 0;
        // std::from_chars accepts a minus but no plus, so the plus is stepped over.
        const char* number = mantissa + 1 + (mantissa[1] == '+');
        std::from_chars(number, end, exponent);
        whole = exponent + 1;
    }
    Trim();
}

// Zeros cut at the end leave whole as it is: 1200 is kept as "12" with whole 4. Zero ends up with
// no digits and no sign, so "-0" is never written.
void Decimal::Trim() {
    while (count > 0 && digits[count - 1] == '0')
        --count;
    const int zeros = static_cast<int>(
        std::find_if(digits.begin(), digits.begin() + count, [](char d) { return d != '0'; }) - digits.begin());
    std::copy(digits.begin() + zeros, digits.begin() + count, digits.begin());
    count -= zeros;
    whole -= zeros;
    if (count == 0)
        whole = 0, negative = false;
}

// For 2.675 and two decimals, kept is 3, and the '5' at that place raises 267 to 268. If kept is
// 0, the first digit alone decides: 0.006 becomes 0.01, 0.004 becomes zero. Below 0, the number is
// too small to round up.
void Decimal::Round(int decimals) {
    const int kept = whole + decimals;
    if (kept >= count)
        return;
    const bool up = kept >= 0 && digits[kept] >= '5';
    count = std::max(0, kept);
    if (up) {
        int at = count - 1;
        while (at >= 0 && digits[at] == '9')
            digits[at--] = '0';
        if (at >= 0) {
            ++digits[at];
        } else {  // as in 9.99, which becomes 10, or in 0.6, which becomes 1
            digits[0] = '1';
            count = 1;
            ++whole;
        }
    }
    Trim();
}

// Places outside the stored digits are written as '0', which gives both the leading zeros and
// those at the end of 1200.
void Decimal::AppendWhole(std::string& text, int leastDigits, const Culture* groups) const {
    const int written = std::max(whole, leastDigits);
    const int first = groups ? groups->FirstGroup() : 0;
    for (int left = written; left > 0; --left) {
        text += Digit(whole - left);
        // left - 1 digits are still to come. With groups of 3 and then 2, 1234567 gets separators
        // when 5 and 3 are left: 12,34,567.
        if (first > 0 && left - 1 >= first && (left - 1 - first) % groups->OtherGroups() == 0)
            text += groups->Comma();
    }
}

// For 0.05, count is 1 and whole is -1, so two places are written: a filled-in '0' and the '5'.
void Decimal::AppendDecimals(std::string& text, int least, std::string_view point) const {
    const int written = std::max(count - whole, least);
    if (written <= 0)
        return;
    text += point;
    for (int place = 0; place < written; ++place)
        text += Digit(whole + place);
}

void Decimal::AppendPlain(std::string& text, std::string_view point) const {
    if (negative)
        text += '-';
    // One digit goes before the point, so the exponent is whole - 1: 1e-7 has whole -6 and is
    // written as 1E-7.
    if (whole > 21 || whole < -5) {
        text += digits[0];
        if (count > 1)
            text.append(point).append(digits.data() + 1, count - 1);
        text += whole > 0 ? "E+" : "E-";
        text += std::to_string(std::abs(whole - 1));
        return;
    }
    AppendWhole(text, 1);
    AppendDecimals(text, 0, point);
}

}  // namespace engine
