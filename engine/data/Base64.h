#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::string ToBase64(std::string_view bytes);                  // standard alphabet, padded, one line
std::optional<std::string> FromBase64(std::string_view text);  // nothing if the text isn't valid Base64

}  // namespace engine
