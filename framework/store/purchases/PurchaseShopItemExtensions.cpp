/*
 * Rewrites the number inside a price text from the store. NumberIn finds the part from the first
 * digit to the last, and the text around it stays as it is. To multiply a price, PatternFor
 * chooses an output format from the phone's culture and the currency sign, ValueOf reads the old
 * number, and the product is written in its place. A null item gives an empty text, and a price
 * without digits comes back unchanged.
 */
#include "framework/store/purchases/PurchaseShopItemExtensions.h"

#include <algorithm>
#include <cmath>
#include <cstddef>

#include "engine/language/Characters.h"
#include "engine/language/Culture.h"
#include "engine/language/Format.h"
#include "framework/store/purchases/PurchaseZELKItem.h"

namespace framework::PurchaseShopItemExtensions {

using engine::Culture;
using engine::Format;

namespace {

struct Span {
    std::size_t start = 0, end = 0;
};

// Positions count bytes, not characters: in UTF-8 the sign of "€4.99" takes three bytes, so the
// span is 3 to 7. An end of 0 means that there is no number.
Span NumberIn(const std::string& price) {
    Span span;
    for (std::size_t at = 0; at < price.size();) {
        const std::size_t begin = at;
        if (!engine::Category(engine::NextCharacter(price, at)).starts_with('N'))
            continue;
        if (span.end == 0)
            span.start = begin;
        span.end = at;
    }
    return span;
}

// Reads numbers such as "4,99", "1 234,56" and "1,234.56". "24.000" is 24 if `hasThousandths`, otherwise 24000.
double ValueOf(const std::string& number, bool commasAreGroups, bool hasThousandths) {
    std::string plain;
    for (std::size_t at = 0; at < number.size();) {
        const std::size_t begin = at;
        const char32_t character = engine::NextCharacter(number, at);
        if (character == ',' && !commasAreGroups)
            plain += '.';
        else if (character != ',' && !engine::Category(character).starts_with('Z'))
            plain.append(number, begin, at - begin);
    }
    // Only the last point can be the decimal point.
    if (const std::size_t last = plain.rfind('.'); last != plain.npos) {
        // A last point with exactly three digits after it separates thousands, unless
        // hasThousandths is set. "1,234.56" has become "1.234.56" here; its last point stays and
        // the earlier one is removed, which leaves 1234.56.
        const bool isGroup = !hasThousandths && plain.size() - last == 4;
        const auto end = isGroup ? plain.end() : plain.begin() + static_cast<std::ptrdiff_t>(last);
        plain.erase(std::remove(plain.begin(), end, '.'), end);
    }
    return engine::ParseNumber(plain, Culture::Invariant()).value_or(0);
}

bool Has(const std::string& text, const char* part) { return text.find(part) != text.npos; }

// The format of prices with a point before the last three digits, such as "$1.990".
constexpr const char* inThousands = "{0:0.000}";

std::string PatternFor(const std::string& price, const std::string& culture) {
    if (culture == "ja-JP")
        return "{0:N2}";
    if (culture == "ru-RU" || Has(price, "€"))
        return "{0:0},00";
    if (culture == "es-CL" || Has(price, "IDR"))
        return inThousands;
    // "R$" contains "$", so it must be named here to get two real decimals.
    if ((!Has(price, "$") && !Has(price, "¥")) || Has(price, "R$"))
        return "{0:F2}";
    // Rounds to a whole number and adds a fixed ending: "$4.99" doubled is 9.98 and becomes
    // "$10.00".
    return "{0:0}.00";
}

}  // namespace

std::string ReplaceLocalizedPrice(const PurchaseZELKItem* item, double value) {
    if (!item)
        return {};
    std::string price = item->LocalizedPrice();
    const Span number = NumberIn(price);
    if (number.end == 0)
        return price;
    return price.replace(number.start, number.end - number.start, Format("{0}", {value}, Culture::Invariant()));
}

// Rounds to hundredths: 59.99 for 12 periods is about 4.999 for one, which becomes 5. The period
// must be above zero.
std::string ReplaceWithPeriodicPrice(const PurchaseZELKItem* item, double price, int period) {
    return ReplaceLocalizedPrice(item, std::nearbyint(price / period * 100) / 100);
}

std::string ReplaceLocalizedPriceWithMultiplier(const PurchaseZELKItem* item, float multiplier) {
    if (!item)
        return {};
    std::string price = item->LocalizedPrice();
    const Span number = NumberIn(price);
    if (number.end == 0)
        return price;
    const std::string& culture = Culture::Local().Code();
    const bool isJapanese = culture == "ja-JP";
    const std::string figure = price.substr(number.start, number.end - number.start);
    std::string pattern = PatternFor(price, culture);
    // The length is tested first, because size() - 4 would wrap around for a figure such as "990".
    if (pattern == inThousands && (figure.size() < 5 || figure[figure.size() - 4] != '.'))
        pattern = "{0:0}";  // for prices without a point before the last three digits, such as "$990"
    constexpr std::string_view withThreeDecimals[] = {"BHD", "IQD", "JOD", "KWD", "LYD", "OMR", "TND"};
    // Needs the final pattern. With inThousands, "1.990" is read as 1.99; doubled it is 3.98,
    // which the three decimals turn into "3.980".
    const bool hasThousandths =
        pattern == inThousands || std::ranges::count(withThreeDecimals, item->LocalizedCurrency) != 0;
    price.replace(number.start, number.end - number.start,
                  Format(pattern, {ValueOf(figure, isJapanese, hasThousandths) * multiplier}));
    constexpr std::string_view noDecimals = ".00";
    // The Japanese pattern adds two decimals, which are cut off again here: "¥1,200" times 1.5 is
    // first "¥1,800.00", then "¥1,800".
    for (std::size_t at = price.find(noDecimals); isJapanese && at != price.npos; at = price.find(noDecimals))
        price.erase(at, noDecimals.size());
    return price;
}

}  // namespace framework::PurchaseShopItemExtensions
