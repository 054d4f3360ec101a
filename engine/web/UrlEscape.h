#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string UrlEscape(std::string_view text);  // keeps letters, digits and -._~ as they are; a blank becomes %20

}  // namespace engine
