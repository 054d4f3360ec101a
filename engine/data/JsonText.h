#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

// Blank text gives null. Throws an Error that begins with `source` when the text is broken or beyond all measure.
Json ParseJson(std::string_view text, std::string_view source);

// `indented` is for files that people read and edit.
std::string WriteJson(const Json& tree, bool indented = false);

}  // namespace engine
