#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/language/TextValue.h"

namespace engine {

class Culture;

// A number as the decimal digits that stand for it: 2.675 is exactly that here, and rounds to 2.68.
class Decimal {
public:
    explicit Decimal(std::int64_t number);
    explicit Decimal(double number);  // the fewest digits that read back
    explicit Decimal(float number);   // 7 digits; whole numbers keep what they need

    void Round(int decimals);  // halves away from zero
    bool IsZero() const { return count == 0; }
    bool IsNegative() const { return negative; }

    // Both write no sign and what is there, without rounding. Decimals: at least so many, with zeros.
    void AppendWhole(std::string& text, int leastDigits, const Culture* groups = nullptr) const;
    void AppendDecimals(std::string& text, int least, std::string_view point) const;
    void AppendPlain(std::string& text, std::string_view point) const;  // with sign; an exponent beyond 21 digits

private:
    void Read(const char* begin, const char* end);
    void Trim();
    char Digit(int place) const { return place >= 0 && place < count ? digits[place] : '0'; }

    std::array<char, 24> digits{};  // without zeros at either end
    int count = 0;
    int whole = 0;  // so many digits stand before the point; below 0: zeros behind it
    bool negative = false;
};

}  // namespace engine
