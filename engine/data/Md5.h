#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace engine {

std::string Md5(std::string_view bytes);  // 32 lower-case hexadecimal digits
std::string Md5OfFile(const std::filesystem::path& file);

}  // namespace engine
