#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// A text that is edited with keys. It has a caret and a selection; their places are byte offsets.
class EditedText {
public:
    const std::string& Text() const { return text; }
    void SetText(std::string now);

    std::size_t Caret() const { return caret; }
    std::size_t SelectionBegin() const { return caret < anchor ? caret : anchor; }
    std::size_t SelectionEnd() const { return caret < anchor ? anchor : caret; }
    std::string Selected() const { return text.substr(SelectionBegin(), SelectionEnd() - SelectionBegin()); }

    void MoveTo(std::size_t place, bool selecting);
    void Select(std::size_t begin, std::size_t end);
    void Insert(std::string_view added);
    void EraseBefore();
    void EraseAfter();

    std::size_t Before(std::size_t place) const;
    std::size_t After(std::size_t place) const;
    std::size_t LineBegin(std::size_t place) const;
    std::size_t LineEnd(std::size_t place) const;

private:
    bool EraseSelected();

    std::string text;
    std::size_t caret = 0, anchor = 0;
};

}  // namespace engine
