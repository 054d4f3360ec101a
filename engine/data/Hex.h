#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace engine {

std::string Hex(std::span<const std::uint8_t> bytes);

}  // namespace engine
