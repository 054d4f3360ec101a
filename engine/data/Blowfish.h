#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

struct blowfish_ctx;

namespace engine {

// Blowfish in CBC mode; every call starts from the same vector. For files and servers that ask for it.
class Blowfish {
public:
    Blowfish(std::string_view key, const std::array<std::uint8_t, 8>& vector);  // 1 to 56 bytes of key
    ~Blowfish();

    std::string Encrypt(std::string_view bytes) const;  // filled up with zero bytes to whole blocks of 8
    std::string Decrypt(std::string_view bytes) const;  // the filling stays; throws when blocks are not whole

private:
    std::unique_ptr<blowfish_ctx> cipher;
    std::array<std::uint8_t, 8> vector;
};

}  // namespace engine
