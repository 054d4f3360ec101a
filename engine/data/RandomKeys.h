#pragma once

#include <deque>
#include <string>

namespace engine {

// Creates random keys and identifiers. They come from the system's random source and can't be predicted, unlike the
// numbers of engine::Random.
class RandomKeys {
public:
    static RandomKeys& Get();

    std::string Hex(int digits);
    std::string Identifier();      // lower-case hexadecimal digits in groups of 8-4-4-4-12
    void Next(std::string value);  // for tests: the next key or identifier is this value; several are used in order

private:
    std::string Take();

    std::deque<std::string> next;
};

}  // namespace engine
