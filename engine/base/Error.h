#pragma once

#include <stdexcept>

namespace engine {

// The text of an Error should say what is wrong, where, and what would be right.
struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace engine
