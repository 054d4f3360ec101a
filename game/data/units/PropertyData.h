#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "game/data/units/UpgradableParam.h"

namespace game {

enum class TypeProperty { Default, Array, Object };

// One value of a unit, a building or an upgrade, kept as text. Fractions have a comma: "0,75".
class PropertyData {
public:
    PropertyData() = default;
    PropertyData(UpgradableParam upgradableParam, std::string value);

    // How a value stands in a file: 120, "0,75", a list of such, or {"record": "records/waves/Wolves"}.
    void Describe(engine::Archive& archive);

    // All of them throw an Error that names the property and the text when it is no such number.
    int GetValueInt() const;
    std::int64_t GetValueLong() const;
    float GetValueFloat() const;
    bool GetValueBool() const;  // a whole number above 0
    int ParseToInt(std::string_view valParse) const;

    const std::vector<std::string>& GetArrayString() const { return values; }
    std::vector<int> GetArrayInt() const;

    template <class T>
    const T* GetCustomObject() const {  // none when it refers to nothing or to another class
        return dynamic_cast<const T*>(customDataRef.get());
    }

    static std::string ConvertFloatToString(float number);  // "1,5"; whole numbers in plain digits, however large

    UpgradableParam upgradableParam = UpgradableParam::BuffId_NOT_USED;
    std::string value = "0";
    std::vector<std::string> values;
    engine::Asset<engine::Record> customDataRef;
    TypeProperty typeProperty = TypeProperty::Default;

private:
    [[noreturn]] void FailParse(std::string_view text, std::string_view type) const;
};

// A list of them stands in files as a table by name: {"HP": 120, "Speed": "1,5"}.
void DescribeProperties(engine::Archive& archive, std::string_view name, std::vector<PropertyData>& properties);

// The first of that name; none.
const PropertyData* FindProperty(const std::vector<PropertyData>& properties, UpgradableParam name);

}  // namespace game
