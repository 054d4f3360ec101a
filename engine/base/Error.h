#pragma once

#include <stdexcept>

namespace engine {

// Something outside the code is wrong: the text says what and where, and what would be right.
struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace engine
