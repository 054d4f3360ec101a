#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <string>

struct UBiDi;

namespace engine {

class Directions {
public:
    Directions();
    ~Directions();

    // Analyses a text and joins its Arabic letters; its length stays the same. The text must not change while the
    // functions below are used.
    void Read(std::u16string& text);

    // False: the whole text runs from left to right, so the calls below aren't needed.
    bool IsMixed() const { return mixed; }
    bool RunsLeft(std::size_t place) const;
    bool LineRunsLeft(std::size_t begin) const;
    // Calls `take` for each place of a line, in the order in which the letters appear from left to right.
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
