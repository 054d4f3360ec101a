#pragma once

#include <string>
#include <vector>

namespace game {

enum class TypeParamTarget { Text, Enum, Unit, Slider, Bool };

// Describes the values that a goal's parameter can have. Not used.
class TargetParam {
public:
    TypeParamTarget type = TypeParamTarget::Text;
    std::string nameParam;
    std::vector<std::string> enumParams;
    float minSliderParam = 0, maxSliderParam = 0;
};

}  // namespace game
