#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Numbers.h"

namespace game {

// A parameter that a lesson gives to one of its steps, such as "count_tap": 2. Only the fields that fit the value are
// set.
struct TutorParam {
    static constexpr std::string_view TermPrefix = "t:";  // marks the key of a translated text

    // Throws if the value is of a kind that no step accepts, such as an object.
    static TutorParam Read(const std::string& name, const engine::Json& value);

    std::string name;
    std::string value;
    float valueFloat = 0;
    int valueInt = 0;
    engine::Vec2 valueVector;
    bool valueBool = false;
    std::vector<std::string> stringArray;
};

}  // namespace game
