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

// A value of a unit, a building or an upgrade, stored as text. Fractions have a decimal comma: "0,75".
class PropertyData {
public:
    PropertyData() = default;
    PropertyData(UpgradableParam upgradableParam, std::string value);

    // In files, a value is 120, "0,75", a list of such values, or {"record": "records/waves/Wolves"}.
    void Describe(engine::Archive& archive);

    // These functions throw if the text isn't a valid number.
    int GetValueInt() const;
    std::int64_t GetValueLong() const;
    float GetValueFloat() const;
    bool GetValueBool() const;  // true if the value is a whole number above 0
    int ParseToInt(std::string_view valParse) const;

    const std::vector<std::string>& GetArrayString() const { return values; }
    std::vector<int> GetArrayInt() const;

    template <class T>
    const T* GetCustomObject() const {
        return dynamic_cast<const T*>(customDataRef.get());
    }

    // Returns "1,5"; whole numbers are written without an exponent, however large they are.
    static std::string ConvertFloatToString(float number);

    UpgradableParam upgradableParam = UpgradableParam::BuffId_NOT_USED;
    std::string value = "0";
    std::vector<std::string> values;
    engine::Asset<engine::Record> customDataRef;
    TypeProperty typeProperty = TypeProperty::Default;

private:
    [[noreturn]] void FailParse(std::string_view text, std::string_view type) const;
};

// Reads or writes a list of properties. In files it is a table with the properties' names: {"HP": 120, "Speed": "1,5"}.
void DescribeProperties(engine::Archive& archive, std::string_view name, std::vector<PropertyData>& properties);

const PropertyData* FindProperty(const std::vector<PropertyData>& properties, UpgradableParam name);

}  // namespace game
