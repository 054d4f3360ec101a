#pragma once

#include <string>
#include <vector>

namespace game {

enum class TypeParamTarget { Text, Enum, Unit, Slider, Bool };

// What one parameter of a goal may say.
class TargetParam {
public:
    TypeParamTarget type = TypeParamTarget::Text;
    std::string nameParam;
    std::vector<std::string> enumParams;           // for an Enum: one of these
    float minSliderParam = 0, maxSliderParam = 0;  // for a Slider
};

}  // namespace game
