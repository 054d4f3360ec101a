#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

struct UBreakIterator;

namespace engine {

class LineBreaks {
public:
    LineBreaks();
    ~LineBreaks();

    void Forget() { known = false; }  // call this when the text changes
    // Returns the last place up to `end` where a line may break, or `begin` if there is none in between.
    std::size_t LastBefore(const std::u16string& text, std::size_t begin, std::size_t end);

private:
    struct Close {
        void operator()(UBreakIterator* iterator) const;
    };

    std::unique_ptr<UBreakIterator, Close> iterator;
    std::vector<bool> places;
    bool known = false;
};

}  // namespace engine
