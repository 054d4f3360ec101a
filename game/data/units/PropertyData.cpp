/*
 * Converts property values between files, text and numbers. Describe takes the kind of a property
 * from the shape of its JSON and fills value, values or customDataRef accordingly; the numbers
 * stay text until a getter parses them, so a malformed text only throws when it is used.
 * DescribeProperties handles a whole table, in which the key of each entry selects the
 * UpgradableParam.
 */
#include "game/data/units/PropertyData.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/language/Culture.h"
#include "engine/language/Decimal.h"
#include "engine/language/Format.h"

namespace game {

namespace {

// Fixed to one culture, so that "0,75" means the same in every language of the player.
const engine::Culture& German() {
    static const engine::Culture& german = engine::Culture::Of("de");
    return german;
}

// Accepts spaces around the number and one leading plus: " +5 " is read as 5. "+-5" keeps its
// plus, because without it the text would pass as -5.
template <class T>
std::optional<T> ReadWhole(std::string_view text) {
    text = engine::Trimmed(text);
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    return engine::ToNumber<T>(text);
}

}  // namespace

PropertyData::PropertyData(UpgradableParam upgradableParam, std::string value)
    : upgradableParam(upgradableParam), value(std::move(value)) {}

void PropertyData::Describe(engine::Archive& archive) {
    engine::Json tree;
    // An object is left out here, because its record is written below under the key "record".
    if (!archive.Reading() && typeProperty != TypeProperty::Object)
        tree = typeProperty == TypeProperty::Array ? engine::Json(values) : engine::Json(value);
    if (archive.Reading() || typeProperty != TypeProperty::Object)
        archive.Tree(tree);
    // 120 and "0,75" give Default, ["1", "2"] gives Array, and {"record": ...} gives Object.
    if (archive.Reading())
        typeProperty = tree.is_object()  ? TypeProperty::Object
                       : tree.is_array() ? TypeProperty::Array
                                         : TypeProperty::Default;
    if (typeProperty == TypeProperty::Object) {
        archive("record", customDataRef);
    } else if (archive.Reading()) {
        // A plain 1.5 is refused: it would become the text "1.5", which is read as fifteen.
        const auto textOf = [&](const engine::Json& item) {
            if (!item.is_string() && !item.is_number_integer())
                archive.Fail("expected a whole number, or a text with a comma such as \"1,5\", found " + item.dump());
            // Whole numbers become their digits, so 120 and "120" are stored alike.
            return item.is_string() ? item.get<std::string>() : item.dump();
        };
        if (typeProperty == TypeProperty::Default)
            value = textOf(tree);
        // Cleared for plain values too, so that no list from an earlier read remains.
        values.clear();
        if (typeProperty == TypeProperty::Array)
            for (const engine::Json& item : tree)
                values.push_back(textOf(item));
    }
}

int PropertyData::GetValueInt() const { return ParseToInt(value); }

int PropertyData::ParseToInt(std::string_view valParse) const {
    const std::optional<int> number = ReadWhole<int>(valParse);
    if (!number)
        FailParse(valParse, "int");
    return *number;
}

// For amounts that may not fit in an int; the text follows the same rules as in GetValueInt.
std::int64_t PropertyData::GetValueLong() const {
    const std::optional<std::int64_t> number = ReadWhole<std::int64_t>(value);
    if (!number)
        FailParse(value, "long");
    return *number;
}

// Unlike the whole numbers, this is parsed with the decimal comma: "0,75" gives 0.75. It is parsed
// as a double and narrowed only at the end.
float PropertyData::GetValueFloat() const {
    const std::optional<double> number = engine::ParseNumber(value, German());
    if (!number)
        FailParse(value, "float");
    return static_cast<float>(*number);
}

bool PropertyData::GetValueBool() const { return GetValueInt() > 0; }

// Empty for a property that was read as a plain value, because Describe then leaves values empty.
// One bad text makes the whole call throw.
std::vector<int> PropertyData::GetArrayInt() const {
    std::vector<int> numbers;
    for (const std::string& text : values)
        numbers.push_back(ParseToInt(text));
    return numbers;
}

// Uses the same decimal sign as GetValueFloat, so 1.5 becomes "1,5" and can be read back.
std::string PropertyData::ConvertFloatToString(float number) {
    std::string text;
    engine::Decimal(number).AppendPlain(text, German().Point());
    return text;
}

void PropertyData::FailParse(std::string_view text, std::string_view type) const {
    throw engine::Error("Value \"" + std::string(text) + "\" not parse to " + std::string(type) +
                        " with property name \"" + engine::NameOf(upgradableParam) + "\"");
}

void DescribeProperties(engine::Archive& archive, std::string_view name, std::vector<PropertyData>& properties) {
    if (!archive.Enter(name))
        return;
    const engine::EnumNames& names = engine::EnumNames::Of<UpgradableParam>();
    // If the archive answers kept, the list stays as it is instead of being emptied.
    if (const std::size_t count = archive.Keys(properties.size()); count != engine::Archive::kept) {
        if (archive.Reading())
            properties.assign(count, {});
        for (PropertyData& property : properties) {
            // When writing, this is the name that goes to the file. When reading, it only holds
            // the default's name until Item puts the file's key there.
            std::string key = engine::NameOf(property.upgradableParam);
            archive.Item(static_cast<std::size_t>(&property - properties.data()), key);
            if (const std::optional<int> known = names.ValueOf(key))
                property.upgradableParam = static_cast<UpgradableParam>(*known);
            else
                archive.Fail("there is no such property; known: " + engine::Listed(names.All()));
            property.Describe(archive);
            archive.Leave();
        }
    }
    archive.Leave();
}

// Returns the first match, or null if there is none. The pointer leads into the given list, so it
// is valid only until that list changes or is destroyed.
const PropertyData* FindProperty(const std::vector<PropertyData>& properties, UpgradableParam name) {
    for (const PropertyData& property : properties)
        if (property.upgradableParam == name)
            return &property;
    return nullptr;
}

}  // namespace game
