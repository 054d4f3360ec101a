#pragma once

#include <string>

#include "engine/base/Error.h"

namespace game {

// Thrown if a lesson can't continue. `step` is counted from 1.
class ExceptionTutorial : public engine::Error {
public:
    ExceptionTutorial(const std::string& message, int step, const std::string& nameTutor)
        : Error(message + "::" + nameTutor + " – " + std::to_string(step)) {}
};

}  // namespace game
