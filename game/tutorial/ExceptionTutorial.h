#pragma once

#include <string>

#include "engine/base/Error.h"

namespace game {

// A lesson cannot go on; `step` counts from 1.
class ExceptionTutorial : public engine::Error {
public:
    ExceptionTutorial(const std::string& message, int step, const std::string& nameTutor)
        : Error(message + "::" + nameTutor + " – " + std::to_string(step)) {}
};

}  // namespace game
