#pragma once

#include <string>
#include <string_view>

namespace engine {

// How a service wants the parts of a signature joined.
enum class KeyOrder { TextRandSecret, RandTextSecret };

// The proof that a request or an answer comes from somebody who knows the secret; used by both sides.
std::string RequestKey(KeyOrder order, std::string_view text, std::string_view rand, std::string_view secret);

// The same for a file of the game's content, from its MD5: "a1b2c3-67d7...".
std::string ContentKey(std::string_view rand, std::string_view secret, std::string_view md5);

}  // namespace engine
