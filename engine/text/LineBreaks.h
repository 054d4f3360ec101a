#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

struct UBreakIterator;

namespace engine {

// Where a text may go on in the next line, by the rules of all scripts.
class LineBreaks {
public:
    LineBreaks();
    ~LineBreaks();

    void Forget() { known = false; }  // another text comes
    // The last place up to `end` where a line that begins at `begin` may end; `begin` when there is none.
    std::size_t LastBefore(const std::u16string& text, std::size_t begin, std::size_t end);

private:
    struct Close {
        void operator()(UBreakIterator* iterator) const;
    };

    std::unique_ptr<UBreakIterator, Close> iterator;
    std::vector<bool> places;
    bool known = false;  // looked for only when a line is too long
};

}  // namespace engine
