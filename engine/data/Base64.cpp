/*
 * Converts whole strings between bytes and Base64 text, in buffers sized beforehand.
 */
#include "engine/data/Base64.h"

#include <nettle/base64.h>

namespace engine {

std::string ToBase64(std::string_view bytes) {
    std::string text(BASE64_ENCODE_RAW_LENGTH(bytes.size()), '\0');
    base64_encode_raw(text.data(), bytes.size(), reinterpret_cast<const std::uint8_t*>(bytes.data()));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    base64_decode_ctx state;
    base64_decode_init(&state);
    // An upper bound: 4 characters get (4 + 1) * 6 / 8 = 3 bytes of room, but "Zm8=" fills only 2.
    std::string bytes(BASE64_DECODE_LENGTH(text.size()), '\0');
    std::size_t size = bytes.size();
    // The first call sets `size` to the real count; the second fails if the text stops within a
    // group.
    if (!base64_decode_update(&state, &size, reinterpret_cast<std::uint8_t*>(bytes.data()), text.size(), text.data()) ||
        !base64_decode_final(&state))
        return {};
    bytes.resize(size);
    return bytes;
}

}  // namespace engine
