#pragma once

#include <deque>
#include <string>

namespace engine {

// Keys and identifiers from the system's random source; the game's dice are another thing.
class Keys {
public:
    static Keys& Get();

    std::string Hex(int digits);   // "a1b2c3"
    std::string Identifier();      // 8-4-4-4-12 lower-case digits
    void Next(std::string value);  // for tests: handed out first, one for each call

private:
    std::string Take();

    std::deque<std::string> next;
};

}  // namespace engine
