#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Numbers.h"

namespace game {

// What a lesson tells one of its steps: "count_tap": 2. Each kind of value has a field of its own; the others are
// empty.
struct TutorParam {
    static constexpr std::string_view TermPrefix = "t:";  // before the key of a translated text

    static TutorParam Read(const std::string& name, const engine::Json& value);  // throws for what no step could use

    std::string name;
    std::string value;
    float valueFloat = 0;
    int valueInt = 0;
    engine::Vec2 valueVector;
    bool valueBool = false;
    std::vector<std::string> stringArray;
};

}  // namespace game
