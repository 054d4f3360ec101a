#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

struct blowfish_ctx;

namespace engine {

// Uses CBC mode. Every call starts from the same `vector`.
class Blowfish {
public:
    Blowfish(std::string_view key, const std::array<std::uint8_t, 8>& vector);  // the key has 1 to 56 bytes
    ~Blowfish();

    std::string Encrypt(std::string_view bytes) const;  // adds zero bytes until there are whole blocks of 8
    // The zero bytes that Encrypt has added stay at the end. Throws if the blocks aren't whole.
    std::string Decrypt(std::string_view bytes) const;

private:
    std::unique_ptr<blowfish_ctx> cipher;
    std::array<std::uint8_t, 8> vector;
};

}  // namespace engine
