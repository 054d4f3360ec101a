/*
 * Edits a string through a caret and an anchor, both byte offsets; the selection lies between
 * them, in either order, and is empty when they are equal. Each change of the text leaves both at
 * one place, so no selection outlives it.
 */
#include "engine/widgets/EditedText.h"

#include <algorithm>
#include <utility>

#include "engine/language/Letters.h"

namespace engine {

void EditedText::SetText(std::string now) {
    text = std::move(now);
    caret = anchor = text.size();
}

void EditedText::MoveTo(std::size_t place, bool selecting) {
    caret = std::min(place, text.size());
    if (!selecting)
        anchor = caret;
}

void EditedText::Select(std::size_t begin, std::size_t end) {
    anchor = std::min(begin, text.size());
    caret = std::min(end, text.size());
}

bool EditedText::EraseSelected() {
    if (caret == anchor)
        return false;
    const std::size_t begin = SelectionBegin();
    text.erase(begin, SelectionEnd() - begin);
    caret = anchor = begin;
    return true;
}

void EditedText::Insert(std::string_view added) {
    EraseSelected();
    text.insert(caret, added);
    caret = anchor = caret + added.size();
}

void EditedText::EraseBefore() {
    if (EraseSelected())
        return;
    // Selecting the letter before the caret lets EraseSelected remove it.
    anchor = Before(caret);
    EraseSelected();
}

void EditedText::EraseAfter() {
    if (EraseSelected())
        return;
    anchor = After(caret);
    EraseSelected();
}

std::size_t EditedText::Before(std::size_t place) const { return LetterBegin(text, place); }
std::size_t EditedText::After(std::size_t place) const { return LetterEnd(text, place); }

std::size_t EditedText::LineBegin(std::size_t place) const {
    // Starting at place - 1 skips a break right at the place, which ends this line: in "ab\ncd",
    // place 2 gives 0 and place 3 gives 3.
    const std::size_t end = place == 0 ? text.npos : text.rfind('\n', place - 1);
    return end == text.npos ? 0 : end + 1;
}

std::size_t EditedText::LineEnd(std::size_t place) const { return std::min(text.find('\n', place), text.size()); }

}  // namespace engine
