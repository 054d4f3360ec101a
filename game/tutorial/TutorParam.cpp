#include "game/tutorial/TutorParam.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonArchive.h"

namespace game {

TutorParam TutorParam::Read(const std::string& name, const engine::Json& value) {
    TutorParam param{.name = name};
    engine::JsonReader reader(value, name);
    if (value.is_boolean()) {
        reader.Any(param.valueBool);
    } else if (value.is_number()) {
        reader.Any(param.valueFloat);
        if (value.is_number_integer())
            reader.Any(param.valueInt);
    } else if (value.is_array() && !value.empty() && value.front().is_number()) {
        reader.Any(param.valueVector);
    } else if (value.is_array()) {
        reader.Any(param.stringArray);
    } else {
        reader.Any(param.value);
    }
    return param;
}

}  // namespace game
