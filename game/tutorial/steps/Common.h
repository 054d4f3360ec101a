#pragma once

#include <string>

#include "engine/base/Referable.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialParams.h"

namespace engine {
class Object;
}

namespace game::steps {

using engine::Object;
using engine::Ref;
using Step = TutorialStep;
using Lesson = TutorialData;

inline const std::string& Name(const Step& step) { return step.FindParamByName(TutorialParams::Name).value; }
inline bool IsBlock(const Step& step) { return step.FindParamByName(TutorialParams::IsBlock).valueBool; }

}  // namespace game::steps
