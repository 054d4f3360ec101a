/*
 * Fills the placeholders of a pattern and reads numbers back from text. Format copies the plain
 * text and passes what stands between braces to AppendPlace, which looks up the value and calls
 * the Append for its type. Numbers become a Decimal there, and AppendNumber writes it plainly, by
 * a letter such as N, or by a digit pattern. Functions that return false have added nothing to the
 * output, so Format can then write the placeholder unchanged. ParseNumber goes the other way: it
 * rewrites the text without the culture's signs and then converts it.
 */
#include "engine/language/Format.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/language/Decimal.h"
#include "engine/language/Times.h"

namespace engine {

namespace {

constexpr std::string_view noBreakSpaces[] = {"\u00A0", "\u202F"};

// Two characters at most keep indexes and digit counts below 100, so a pattern cannot ask for a
// huge run of zeros.
std::optional<int> ShortNumber(std::string_view text) {
    return text.size() <= 2 && !text.starts_with('-') ? ToNumber<int>(text) : std::nullopt;
}

// One section of a digit pattern. The texts before and after the digits are views into the
// pattern, which must outlive them.
struct DigitPattern {
    std::string_view before, after;
    int leastWhole = 0, leastDecimals = 0, mostDecimals = 0;

    static std::optional<DigitPattern> Read(std::string_view text) {
        const std::size_t begin = text.find_first_of("0#");
        if (begin == text.npos)
            return {};
        const std::size_t end = std::min(text.size(), text.find_first_not_of("0#.", begin));
        DigitPattern pattern{text.substr(0, begin), text.substr(end)};
        // The digits must form one run: a point before them or more digits after them makes the
        // section invalid.
        if (pattern.before.find('.') != text.npos || pattern.after.find_first_of("0#") != text.npos)
            return {};
        const std::string_view digits = text.substr(begin, end - begin);
        const std::string_view whole = digits.substr(0, digits.find('.'));
        const std::string_view decimals =
            whole.size() < digits.size() ? digits.substr(whole.size() + 1) : std::string_view();
        if (decimals.find('.') != text.npos || digits.size() > 40)
            return {};
        // Everything from the first 0 up to the point is always written, so "#00" asks for at
        // least two digits.
        pattern.leastWhole = whole.find('0') == text.npos ? 0 : static_cast<int>(whole.size() - whole.find('0'));
        // Decimals up to the last 0 are always written: "0.0#" gives at least 1 and at most 2.
        // Without a 0, rfind returns npos, and adding 1 wraps it to 0.
        pattern.leastDecimals = static_cast<int>(decimals.rfind('0') + 1);
        pattern.mostDecimals = static_cast<int>(decimals.size());
        return pattern;
    }
};

// The sections, separated by ';', are for positive, negative and zero. The first one also serves
// where another is absent or empty, and then a negative number gets its minus sign here. More than
// three sections are refused.
bool AppendByPattern(std::string& out, Decimal number, std::string_view text, const Culture& culture) {
    const std::size_t firstEnd = std::min(text.size(), text.find(';'));
    const std::size_t secondEnd = std::min(text.size(), text.find(';', firstEnd + 1));
    auto pattern = DigitPattern::Read(text.substr(0, firstEnd));
    if (!pattern || text.find(';', secondEnd + 1) != text.npos)
        return false;
    const Decimal exact = number;
    // The section is chosen after rounding by the first one, so -0.3 in "+#;-#;0" counts as zero
    // and gives "0".
    number.Round(pattern->mostDecimals);
    bool sign = number.IsNegative();
    std::string_view other;
    if (number.IsZero() && secondEnd < text.size())
        other = text.substr(secondEnd + 1);
    else if (number.IsNegative() && firstEnd < text.size())
        other = text.substr(firstEnd + 1, secondEnd - firstEnd - 1);
    if (!other.empty()) {
        pattern = DigitPattern::Read(other);
        if (!pattern) {  // a section without digits is written as it is, such as "-" for zero
            out += other;
            return true;
        }
        // Rounding starts again from the exact number, as this section may have more decimals:
        // with "0;-0.0", -1.26 gives -1.3. The section brings its own sign, so none is added.
        number = exact;
        number.Round(pattern->mostDecimals);
        sign = false;
    }
    if (sign)
        out += '-';
    out += pattern->before;
    number.AppendWhole(out, pattern->leastWhole);
    number.AppendDecimals(out, pattern->leastDecimals, culture.Point());
    out += pattern->after;
    return true;
}

// The letters D, F and N may be followed by a number of digits; without it, D takes 1, and F and N
// take 2. Any other first character starts a digit pattern.
bool AppendNumber(std::string& out, Decimal number, std::string_view how, const Culture& culture) {
    if (how.empty()) {
        number.AppendPlain(out, culture.Point());
        return true;
    }
    const char kind = how[0];
    if (kind != 'D' && kind != 'F' && kind != 'N')
        return AppendByPattern(out, number, how, culture);
    const auto digits = how.size() == 1 ? std::optional(kind == 'D' ? 1 : 2) : ShortNumber(how.substr(1));
    if (!digits)
        return false;
    const int decimals = kind == 'D' ? 0 : *digits;
    // Rounding comes before the sign is looked at, so -0.4 with F0 is written as 0 without a
    // minus.
    number.Round(decimals);
    if (number.IsNegative())
        out += '-';
    number.AppendWhole(out, kind == 'D' ? *digits : 1, kind == 'N' ? &culture : nullptr);
    number.AppendDecimals(out, decimals, culture.Point());
    return true;
}

// The time is written in UTC, so the text does not depend on the device's zone.
bool Append(std::string& out, std::int64_t number, std::string_view how, const Culture& culture) {
    if (how == "s") {
        out += TimeText(number, "yyyy-MM-ddTHH:mm:ss", false);
        return true;
    }
    return AppendNumber(out, Decimal(number), how, culture);
}

template <class Float>
bool AppendFloat(std::string& out, Float number, std::string_view how, const Culture& culture) {
    // These have no decimal digits to store, so they must not reach Decimal. They are written the
    // same way whatever the format says.
    if (!std::isfinite(number)) {
        out += std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
        return true;
    }
    if (how == "s")
        return Append(out, static_cast<std::int64_t>(std::clamp<double>(number, -1e15, 1e15)), how, culture);
    return AppendNumber(out, Decimal(number), how, culture);
}

bool Append(std::string& out, double number, std::string_view how, const Culture& culture) {
    return AppendFloat(out, number, how, culture);
}

bool Append(std::string& out, float number, std::string_view how, const Culture& culture) {
    return AppendFloat(out, number, how, culture);
}

// A text ignores what follows the colon, so a format on it is no mistake.
bool Append(std::string& out, const std::string& text, std::string_view how, const Culture& culture) {
    out += text;
    return true;
}

// `place` is the text between a placeholder's braces. Returns false if the placeholder has no value, or is written
// wrongly.
bool AppendPlace(std::string& out, std::string_view place, std::span<const TextValue> values, const Culture& culture) {
    // Only the first colon separates the index from the format, so the format may contain more of
    // them.
    const std::size_t colon = std::min(place.size(), place.find(':'));
    const auto index = ShortNumber(place.substr(0, colon));
    if (!index || static_cast<std::size_t>(*index) >= values.size())
        return false;
    const std::string_view how = place.substr(std::min(place.size(), colon + 1));
    return std::visit([&](const auto& value) { return Append(out, value, how, culture); }, values[*index]);
}

}  // namespace

// A doubled brace is checked before a placeholder, so "{{0}}" gives "{0}" and never looks up a
// value.
std::string Format(std::string_view pattern, std::span<const TextValue> values, const Culture& culture) {
    constexpr std::size_t longestPlace = 64;
    std::string out;
    out.reserve(pattern.size() + 8 * values.size());
    for (std::size_t at = 0; at < pattern.size();) {
        const std::size_t brace = std::min(pattern.size(), pattern.find_first_of("{}", at));
        out += pattern.substr(at, brace - at);
        at = brace;
        if (at == pattern.size())
            break;
        if (at + 1 < pattern.size() && pattern[at + 1] == pattern[at]) {
            out += pattern[at];
            at += 2;
            continue;
        }
        // The search for the closing brace goes no further than 64 characters, braces included. A
        // longer placeholder is copied as plain text.
        const std::string_view next = pattern.substr(at, longestPlace);
        const std::size_t end = next[0] == '{' ? next.find_first_of("{}", 1) : next.npos;
        // Only this one brace is written, and the loop goes on right after it. In "{a {0}", the
        // inner placeholder is therefore still filled.
        if (end == next.npos || next[end] == '{') {
            out += pattern[at++];
            continue;
        }
        if (!AppendPlace(out, next.substr(1, end - 1), values, culture))
            out += next.substr(0, end + 1);
        at += end + 1;
    }
    return out;
}

std::string Format(std::string_view pattern, std::initializer_list<TextValue> values, const Culture& culture) {
    return Format(pattern, std::span<const TextValue>(values.begin(), values.size()), culture);
}

// With the culture of "de", "1.234,5" becomes "1234.5" before it is converted. Separators are
// dropped after the first digit and before the decimal sign, whatever the length of the groups.
// Text left over gives no number.
std::optional<double> ParseNumber(std::string_view text, const Culture& culture) {
    text = Trimmed(text);
    if (text.empty())
        return {};

    std::string plain;
    bool decimals = false, digits = false;
    const auto skip = [&](std::string_view what) {
        // An empty separator must not count as skipped: the loop below would then go round without
        // using up any text.
        if (what.empty() || !text.starts_with(what))
            return false;
        text.remove_prefix(what.size());
        return true;
    };
    if (skip("-"))
        plain = "-";
    else
        skip("+");
    while (!text.empty()) {
        if (text[0] >= '0' && text[0] <= '9') {
            plain += text[0];
            text.remove_prefix(1);
            digits = true;
        } else if (!decimals && skip(culture.Point())) {
            plain += '.';
            decimals = true;
        } else if (!decimals && digits && skip(culture.Comma())) {
        } else if (!decimals && digits && culture.Comma() == noBreakSpaces[0] &&
                   (skip(" ") || skip(noBreakSpaces[1]))) {
        } else {
            break;
        }
    }
    if (!digits)
        return {};
    // Whatever stops the loop must be an exponent with at least one digit, and nothing may follow
    // it.
    if (!text.empty()) {
        if (text[0] != 'e' && text[0] != 'E')
            return {};
        text.remove_prefix(1);
        plain += 'e';
        if (skip("-"))
            plain += '-';
        else
            skip("+");
        if (text.empty() || text.find_first_not_of("0123456789") != text.npos)
            return {};
        plain += text;
    }
    return ToNumber<double>(plain);
}

}  // namespace engine
