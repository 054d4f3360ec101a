#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

// What travels between devices; every type arrives as it left.
struct Value;
using Values = std::vector<Value>;
struct Value : std::variant<std::monostate, bool, std::uint8_t, std::int32_t, std::int64_t, float, std::string, Vec2,
                            Vec3, std::vector<std::int32_t>, Values> {
    using variant::variant;
};
using Properties = std::map<std::string, Value, std::less<>>;

template <class T>
const T* At(const Values& values, std::size_t index) {  // none when it is missing or of another type
    return index < values.size() ? std::get_if<T>(&values[index]) : nullptr;
}

// Can something be there? Further away whoever reckons in whole numbers would lose his way.
bool IsPlace(Vec3 place);

// What a device says reaches the others with a few words of the server's own, so he may say a little more.
enum class Author { Device, Server };

// As bytes. What is too large, too deep, too much or no number throws an Error; what does not read back gives nothing.
std::string Pack(const Values& values, Author author = Author::Device);
std::optional<Values> Unpack(std::string_view bytes, Author author = Author::Server);

}  // namespace engine
