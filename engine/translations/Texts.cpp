/*
 * Stores the texts of one language and picks the plural form that fits a number. Add turns JSON
 * into lists of forms with "other" in front, and Find relies on that order for its default. For a
 * text with several forms, Find turns the first value into a whole number and asks FormFor for the
 * form's name, which comes from ICU's plural rules.
 */
#include "engine/translations/Texts.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <unicode/upluralrules.h>

#include "engine/base/Text.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"
#include "engine/language/Characters.h"

namespace engine {

namespace {

// Gives nothing for a value that isn't whole, so Find then stays with "other": 2.0 gives 2, but
// 1.5 gives nothing.
std::optional<std::int64_t> WholeNumber(const TextValue& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value))
        return *number;
    if (const auto* text = std::get_if<std::string>(&value))
        return ToNumber<std::int64_t>(*text);
    const double number = std::holds_alternative<double>(value) ? std::get<double>(value) : std::get<float>(value);
    // The limit keeps the cast within the range of int64. NaN fails this comparison, too.
    return std::abs(number) < 1e18 && number == std::trunc(number) ? std::optional(static_cast<std::int64_t>(number))
                                                                   : std::nullopt;
}

}  // namespace

Texts::Texts(std::string languageCode) : code(std::move(languageCode)) {}

Texts::~Texts() = default;

void Texts::Close::operator()(UPluralRules* rules) const { uplrules_close(rules); }

void Texts::Add(const JsonView& more, std::string_view source) {
    for (const auto& [key, value] : more.Items()) {
        Forms forms;
        if (!value.IsObject() && !value.IsArray() && value.HasValue())
            forms.emplace_back("other", value.Text());
        // The items of an array are passed over, so an array ends up without forms and gets the
        // warning below.
        for (const auto& [form, text] : value.Items())
            if (value.IsObject() && !text.IsObject() && !text.IsArray())
                forms.emplace_back(form, text.Text());
        const auto other =
            std::find_if(forms.begin(), forms.end(), [](const auto& form) { return form.first == "other"; });
        if (other == forms.end()) {
            Log(LogLevel::Warning, std::string(source) + ": " + std::string(key) +
                                       ": expected a text, or texts by number with at least \"other\"");
            continue;
        }
        // Brings "other" to the front and keeps the order of the rest: one, few, other becomes
        // other, one, few.
        std::rotate(forms.begin(), other, other + 1);
        // Replaces all forms of the key, so none of an older text are left among the new ones.
        texts[std::string(key)] = std::move(forms);
    }
}

std::string Texts::FormFor(std::int64_t number) const {
    UErrorCode status = U_ZERO_ERROR;
    // The rules are opened when first needed and then kept. If that fails, `rules` stays null and
    // the next call tries again.
    if (!rules)
        rules.reset(uplrules_open(code.c_str(), &status));
    // Plural rules only depend on the last digits, and on whether the number has more than these. A double can't hold
    // all digits of a very long number, so its first digits are replaced by a 1.
    constexpr std::int64_t digits = 1000000;
    // 21 stays 21, and 5000021 becomes 1000021. Taking the remainder before abs also keeps the
    // smallest int64 from overflowing.
    const std::int64_t same = std::abs(number % digits) + (number / digits != 0 ? digits : 0);
    std::array<char16_t, 16> form;
    const int length = U_FAILURE(status) ? 0
                                         : uplrules_select(rules.get(), static_cast<double>(same), form.data(),
                                                           static_cast<std::int32_t>(form.size()), &status);
    return U_FAILURE(status) ? "other" : ToUtf8({form.data(), static_cast<std::size_t>(length)});
}

const std::string* Texts::Find(std::string_view key, std::span<const TextValue> values) const {
    // Hash and equal_to<> are transparent, so the key is looked up without making a std::string.
    const auto found = texts.find(key);
    if (found == texts.end())
        return nullptr;
    const Forms& forms = found->second;
    // There is at least one form, because Add only stores keys that have "other".
    const std::string* best = &forms[0].second;
    if (forms.size() > 1 && !values.empty())
        if (const auto number = WholeNumber(values[0])) {
            const std::string wanted = FormFor(*number);
            // If the text lacks the wanted form, `best` stays at "other".
            for (const auto& [form, text] : forms)
                if (form == wanted)
                    best = &text;
        }
    // An empty text counts as missing, so TextTable::Look goes on to the next language or source.
    return best->empty() ? nullptr : best;
}

}  // namespace engine
