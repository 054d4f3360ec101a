#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

// An empty or blank text gives null. Throws an Error that begins with `source` if the text is damaged or has an
// unreasonable size or depth.
Json ParseJson(std::string_view text, std::string_view source);

std::string WriteJson(const Json& tree, bool indented = false);

}  // namespace engine
