#pragma once

#include <string>
#include <string_view>

namespace engine {

// How numbers look in a country. Digits are always 0 to 9.
class Culture {
public:
    static const Culture& Invariant();                // 1,234.5
    static const Culture& Of(std::string_view code);  // "de": 1.234,5; an unknown code: invariant
    static const Culture& Local();  // the device's groups (a blank where it has a point), always "." for decimals
    static void SetLocal(std::string_view code);  // for phones and tests; a desktop's is found by itself

    const std::string& Code() const { return code; }  // "de-DE"; empty for the invariant one
    const std::string& Point() const { return point; }
    const std::string& Comma() const { return comma; }  // between groups of digits; a blank is one that never breaks
    int FirstGroup() const { return firstGroup; }       // digits next to the point; 0: no groups
    int OtherGroups() const { return otherGroups; }

private:
    Culture() = default;
    static Culture Find(std::string_view code);
    static const Culture& MakeLocal(std::string_view code);

    std::string code, point = ".", comma = ",";
    int firstGroup = 3, otherGroups = 3;
};

}  // namespace engine
