#pragma once

#include <deque>
#include <string>

namespace engine {

// Creates random keys and identifiers. They come from the system's random source and can't be predicted, unlike the
// game's dice.
class RandomKeys {
public:
    static RandomKeys& Get();

    std::string Hex(int digits);   // random digits, such as "a1b2c3"
    std::string Identifier();      // a random text of lower-case hexadecimal digits in groups of 8-4-4-4-12
    void Next(std::string value);  // for tests: sets a value that a later call returns; each is used once, in order

private:
    std::string Take();

    std::deque<std::string> next;
};

}  // namespace engine
