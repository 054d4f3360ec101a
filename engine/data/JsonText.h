#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

// Reads a JSON text. An empty or blank text gives null. Throws an Error that begins with `source` if the text is
// damaged or has an unreasonable size or depth.
Json ParseJson(std::string_view text, std::string_view source);

// Writes a tree as text. Use `indented` for files that people read and edit.
std::string WriteJson(const Json& tree, bool indented = false);

}  // namespace engine
