/*
 * Holds the crash reporter's callback and counts the exceptions reported so far.
 */
#pragma once

#include <functional>
#include <string>

namespace engine {

class Reports {
public:
    static Reports& Get();

    std::function<void(const std::string& text, const std::string& where)> tell;
    int count = 0;
};

}  // namespace engine
