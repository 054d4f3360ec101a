#pragma once

#include <functional>
#include <string>

namespace engine {

// Counts the exceptions that were caught and reported.
class Reports {
public:
    static Reports& Get();

    std::function<void(const std::string& text, const std::string& where)> tell;  // passes them to the crash reporter
    int count = 0;
};

}  // namespace engine
