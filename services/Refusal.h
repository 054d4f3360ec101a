#pragma once

#include <string>

namespace services {

// Thrown by a command that says no: the caller reads the code and the text.
struct Refusal {
    int code;
    std::string text;
};

}  // namespace services
