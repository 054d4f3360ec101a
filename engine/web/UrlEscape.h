#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string UrlEscape(std::string_view text);  // letters, digits and -._~ stay; a blank is %20

}  // namespace engine
