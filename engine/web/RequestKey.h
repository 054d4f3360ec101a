#pragma once

#include <string>
#include <string_view>

namespace engine {

enum class KeyOrder { TextRandSecret, RandTextSecret };

// Signs a request or an answer. Only somebody who knows the secret can do so. Both the game and the services use it.
std::string RequestKey(KeyOrder order, std::string_view text, std::string_view rand, std::string_view secret);

// Signs a file with content of the game, by its MD5. The result is like "a1b2c3-67d7...".
std::string ContentKey(std::string_view rand, std::string_view secret, std::string_view md5);

}  // namespace engine
