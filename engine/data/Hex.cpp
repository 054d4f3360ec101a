#include "engine/data/Hex.h"

namespace engine {

std::string Hex(std::span<const std::uint8_t> bytes) {
    std::string digits;
    digits.reserve(bytes.size() * 2);
    for (const std::uint8_t byte : bytes)
        for (const int half : {byte >> 4, byte & 15})
            digits += "0123456789abcdef"[half];
    return digits;
}

}  // namespace engine
