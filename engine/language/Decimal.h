#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/language/TextValue.h"

namespace engine {

class Culture;

// A number as the decimal digits with which it is written. 2.675 is stored exactly, and rounds to 2.68.
class Decimal {
public:
    explicit Decimal(std::int64_t number);
    explicit Decimal(double number);  // uses the fewest digits from which the same number can be read
    explicit Decimal(float number);   // uses 7 digits, or more for whole numbers that need them

    void Round(int decimals);  // halves are rounded away from zero
    bool IsZero() const { return count == 0; }
    bool IsNegative() const { return negative; }

    // AppendWhole and AppendDecimals write the digits without a sign and without rounding, and add zeros if there are
    // too few.
    void AppendWhole(std::string& text, int leastDigits, const Culture* groups = nullptr) const;
    void AppendDecimals(std::string& text, int least, std::string_view point) const;
    // Writes the number with its sign. Numbers with more than 21 digits before the point get an exponent, and so do
    // those below a millionth.
    void AppendPlain(std::string& text, std::string_view point) const;

private:
    void Read(const char* begin, const char* end);
    void Trim();
    char Digit(int place) const { return place >= 0 && place < count ? digits[place] : '0'; }

    std::array<char, 24> digits{};  // without zeros at the beginning and the end
    int count = 0;
    int whole = 0;  // number of digits before the decimal point; a negative number counts the zeros after the point
    bool negative = false;
};

}  // namespace engine
