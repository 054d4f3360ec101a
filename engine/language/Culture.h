#pragma once

#include <string>
#include <string_view>

namespace engine {

// How numbers are written in a country. The digits are always 0 to 9.
class Culture {
public:
    static const Culture& Invariant();
    // "de" writes 1.234,5. An unknown language gets the invariant culture.
    static const Culture& Of(std::string_view code);
    // The culture in which the game writes numbers. It groups digits as in the player's country, but with a blank
    // instead of a point; the decimal separator is always ".".
    static const Culture& Local();
    // Makes Local() follow this language code, not the device's.
    static void SetLocal(std::string_view code);

    const std::string& Code() const { return code; }
    const std::string& Point() const { return point; }
    // Separates groups of digits; a blank here is a non-breaking one.
    const std::string& Comma() const { return comma; }
    // Number of digits in the group next to the decimal separator; 0: no groups.
    int FirstGroup() const { return firstGroup; }
    int OtherGroups() const { return otherGroups; }

private:
    Culture() = default;
    static Culture Find(std::string_view code);
    static const Culture& MakeLocal(std::string_view code);

    std::string code, point = ".", comma = ",";
    int firstGroup = 3, otherGroups = 3;
};

}  // namespace engine
