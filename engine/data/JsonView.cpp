/*
 * Gives typed reads of a JSON tree in which a missing member, a wrong type or a number out of
 * range never causes an error. A failed lookup gives a view of nothing, so chains such as
 * view["a"]["b"][0] need no checks on the way. Int goes through Long, and Long and Bool fall back
 * on Double for what they don't convert themselves.
 */
#include "engine/data/JsonView.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/data/JsonText.h"

namespace engine {

namespace {

// Converting a double outside the range of int64 is undefined in C++, so NaN gives 0 and other
// values stop at the nearest limit.
std::int64_t Cut(double value) {
    constexpr double end = 9223372036854775808.0;
    if (std::isnan(value))
        return 0;
    if (value >= end)
        return std::numeric_limits<std::int64_t>::max();
    return value < -end ? std::numeric_limits<std::int64_t>::min() : static_cast<std::int64_t>(value);
}

// Leaves `value` as it was if the text is no finite number, so callers set their default first.
template <class Number>
bool Spells(std::string_view text, Number& value) {
    text = Trimmed(text);
    if (text.starts_with('+'))
        text.remove_prefix(1);
    const std::optional<Number> read = ToNumber<Number>(text);
    if (!read || !std::isfinite(static_cast<double>(*read)))
        return false;
    value = *read;
    return true;
}

}  // namespace

JsonView JsonView::operator[](std::string_view member) const {
    if (IsObject())
        for (const auto& [name, value] : tree->get_ref<const Json::object_t&>())
            if (name == member)
                return value;
    return {};
}

// A negative index given to the int overload arrives as a huge number and fails the bounds check.
JsonView JsonView::operator[](std::size_t index) const {
    return IsArray() && index < tree->size() ? JsonView((*tree)[index]) : JsonView();
}

bool JsonView::HasValue() const { return tree && !tree->is_null(); }
bool JsonView::IsObject() const { return tree && tree->is_object(); }
bool JsonView::IsArray() const { return tree && tree->is_array(); }

// Stops at the limits of int instead of wrapping: 3000000000 gives 2147483647.
int JsonView::Int(int otherwise) const {
    return static_cast<int>(
        std::clamp<std::int64_t>(Long(otherwise), std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

std::int64_t JsonView::Long(std::int64_t otherwise) const {
    if (!HasValue())
        return otherwise;
    // Must come before is_number_integer, which is also true for unsigned numbers; a huge one
    // would turn negative there.
    if (tree->is_number_unsigned())
        return static_cast<std::int64_t>(
            std::min<std::uint64_t>(tree->get<std::uint64_t>(), std::numeric_limits<std::int64_t>::max()));
    if (tree->is_number_integer())
        return tree->get<std::int64_t>();
    // Text is first read as a whole number, because a double would turn "9007199254740993" into
    // 9007199254740992.
    if (std::int64_t whole = 0; tree->is_string() && Spells(tree->get_ref<const std::string&>(), whole))
        return whole;
    return Cut(Double());
}

double JsonView::Double(double otherwise) const {
    if (!HasValue())
        return otherwise;
    if (tree->is_number())
        return tree->get<double>();
    if (tree->is_boolean())
        return tree->get<bool>() ? 1 : 0;
    // Stays 0 for objects, arrays and text that is no number.
    double spelt = 0;
    if (tree->is_string())
        Spells(tree->get_ref<const std::string&>(), spelt);
    return spelt;
}

bool JsonView::Bool(bool otherwise) const {
    if (!HasValue())
        return otherwise;
    if (tree->is_string()) {
        const auto& text = tree->get_ref<const std::string&>();
        // The text "0" is true, although the number 0 is false.
        return !text.empty() && !SameLetters(text, "false");
    }
    return Double() != 0;
}

std::string JsonView::Text(std::string otherwise) const {
    if (!HasValue())
        return otherwise;
    if (tree->is_string())
        return tree->get<std::string>();
    // Numbers and booleans are given as their JSON text, objects and arrays as an empty one.
    return tree->is_structured() ? std::string() : WriteJson(*tree);
}

// The names and views point into the tree, so they must not outlive it.
std::vector<std::pair<std::string_view, JsonView>> JsonView::Items() const {
    std::vector<std::pair<std::string_view, JsonView>> items;
    if (IsObject())
        for (const auto& [name, value] : tree->get_ref<const Json::object_t&>())
            items.emplace_back(name, value);
    else if (IsArray())
        for (const Json& value : *tree)
            items.emplace_back(std::string_view(), value);
    return items;
}

const Json& JsonView::Tree() const {
    static const Json nothing;
    return tree ? *tree : nothing;
}

}  // namespace engine
