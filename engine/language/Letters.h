#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

// What a reader takes for one letter may be several characters: one with its marks, a flag, a family. Places are bytes.
std::size_t LetterEnd(std::string_view text, std::size_t place);    // of the one that begins there
std::size_t LetterBegin(std::string_view text, std::size_t place);  // of the one that ends there

}  // namespace engine
