#include "engine/web/UrlEscape.h"

namespace engine {

std::string UrlEscape(std::string_view text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    constexpr char digits[] = "0123456789ABCDEF";
    std::string escaped;
    escaped.reserve(text.size());
    for (const char letter : text) {
        if (plain.find(letter) != plain.npos) {
            escaped += letter;
            continue;
        }
        const auto byte = static_cast<unsigned char>(letter);
        escaped += {'%', digits[byte >> 4], digits[byte & 15]};
    }
    return escaped;
}

}  // namespace engine
