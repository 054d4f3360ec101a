#pragma once

#include <functional>
#include <string>

namespace engine {

// Counts the exceptions that were caught and reported.
class Reports {
public:
    static Reports& Get();

    // Passes an exception to the crash reporter.
    std::function<void(const std::string& text, const std::string& where)> tell;
    int count = 0;
};

}  // namespace engine
