#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <string>

struct UBiDi;

namespace engine {

// Texts that run from right to left, or in both directions.
class Directions {
public:
    Directions();
    ~Directions();

    // Joins Arabic letters; the text keeps its length. It must stay as it is for the calls below.
    void Read(std::u16string& text);

    bool IsMixed() const { return mixed; }  // false: all runs from left to right, and nothing else needs to be asked
    bool RunsLeft(std::size_t place) const;
    bool LineRunsLeft(std::size_t begin) const;  // its paragraph as a whole
    // Names each place of a line, as the eye meets them from the left.
    void FromTheLeft(std::size_t begin, std::size_t end, const std::function<void(std::size_t place)>& take);

private:
    void Join(std::u16string& text);

    struct Close {
        void operator()(UBiDi* text) const;
    };

    std::unique_ptr<UBiDi, Close> whole, line;
    std::u16string joined;
    bool mixed = false;
};

}  // namespace engine
