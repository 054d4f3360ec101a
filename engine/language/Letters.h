#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

// A letter, as a reader sees it, may consist of several characters, such as a letter with its marks, or the emoji
// of a flag or a family. Positions count bytes.
std::size_t LetterEnd(std::string_view text, std::size_t place);    // the end of the letter that begins there
std::size_t LetterBegin(std::string_view text, std::size_t place);  // the beginning of the letter that ends there

}  // namespace engine
