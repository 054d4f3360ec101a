#pragma once

#include <deque>
#include <string>

namespace engine {

// Creates random keys and identifiers. They come from the system's random source and can't be predicted, unlike the
// game's dice.
class RandomKeys {
public:
    static RandomKeys& Get();

    std::string Hex(int digits);
    std::string Identifier();      // lower-case hexadecimal digits in groups of 8-4-4-4-12
    void Next(std::string value);  // for tests: a later call returns this value; each is used once, in order

private:
    std::string Take();

    std::deque<std::string> next;
};

}  // namespace engine
