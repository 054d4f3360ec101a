/*
 * Encrypts and decrypts strings with Blowfish in CBC mode. The constructor sets up the key once;
 * after that both methods only read the object, copy their input and convert the copy in place.
 */
#include "engine/data/Blowfish.h"

#include <nettle/blowfish.h>
#include <nettle/cbc.h>

#include "engine/base/Error.h"

namespace engine {

Blowfish::Blowfish(std::string_view key, const std::array<std::uint8_t, 8>& vector)
    : cipher(std::make_unique<blowfish_ctx>()), vector(vector) {
    // An empty key would also keep the loop below from ever ending.
    if (key.empty())
        throw Error("Key missing. 1 to 56 bytes required.");
    if (key.size() > BLOWFISH_MAX_KEY_SIZE)
        throw Error("Key too long. 56 bytes required.");
    std::string whole;
    // The library needs a key of at least 8 bytes, and repeating a shorter one doesn't change the result.
    while (whole.size() < BLOWFISH_MIN_KEY_SIZE)
        whole += key;
    blowfish_set_key(cipher.get(), whole.size(), reinterpret_cast<const std::uint8_t*>(whole.data()));
}

// Stands here because unique_ptr needs the complete blowfish_ctx to delete it, and the header only
// declares that type.
Blowfish::~Blowfish() = default;

std::string Blowfish::Encrypt(std::string_view bytes) const {
    std::string blocks(bytes);
    // Rounds up to whole blocks: 13 bytes become (13 + 7) / 8 * 8 = 16, while 0 and 16 stay as
    // they are.
    blocks.resize((bytes.size() + BLOWFISH_BLOCK_SIZE - 1) / BLOWFISH_BLOCK_SIZE * BLOWFISH_BLOCK_SIZE);
    auto* data = reinterpret_cast<std::uint8_t*>(blocks.data());
    // The library overwrites this with the last cipher block, so each call needs its own copy.
    std::array<std::uint8_t, 8> last = vector;
    cbc_encrypt(cipher.get(), reinterpret_cast<nettle_cipher_func*>(blowfish_encrypt), last.size(), last.data(),
                blocks.size(), data, data);
    return blocks;
}

std::string Blowfish::Decrypt(std::string_view bytes) const {
    if (bytes.size() % BLOWFISH_BLOCK_SIZE != 0)
        throw Error("Broken cipher text: expected whole blocks of 8 bytes, found " + std::to_string(bytes.size()) +
                    " bytes.");
    std::string blocks(bytes);
    auto* data = reinterpret_cast<std::uint8_t*>(blocks.data());
    std::array<std::uint8_t, 8> last = vector;
    cbc_decrypt(cipher.get(), reinterpret_cast<nettle_cipher_func*>(blowfish_decrypt), last.size(), last.data(),
                blocks.size(), data, data);
    return blocks;
}

}  // namespace engine
