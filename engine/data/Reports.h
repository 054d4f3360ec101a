#pragma once

#include <functional>
#include <string>

namespace engine {

// The exceptions of one run that were caught and reported.
class Reports {
public:
    static Reports& Get();

    std::function<void(const std::string& text, const std::string& where)> tell;  // the crash reporter's ear
    int count = 0;
};

}  // namespace engine
