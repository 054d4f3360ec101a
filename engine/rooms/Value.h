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

// A value that is sent between devices. It arrives with the type with which it was sent.
struct Value;
using Values = std::vector<Value>;
struct Value : std::variant<std::monostate, bool, std::uint8_t, std::int32_t, std::int64_t, float, std::string, Vec2,
                            Vec3, std::vector<std::int32_t>, Values> {
    using variant::variant;
};
using Properties = std::map<std::string, Value, std::less<>>;

template <class T>
const T* At(const Values& values, std::size_t index) {
    return index < values.size() ? std::get_if<T>(&values[index]) : nullptr;
}

// True if an object can be at this place. Places that are too far away would break code that converts them to whole
// numbers.
bool IsPlace(Vec3 place);

// The server sends a device's data on to the others and adds a few values of its own, so its messages may be a little
// larger.
enum class Author { Device, Server };

// Pack throws an Error if the values exceed a limit, or if other devices can't use one of them, such as NaN. Unpack
// returns nothing if the bytes are invalid.
std::string Pack(const Values& values, Author author = Author::Device);
std::optional<Values> Unpack(std::string_view bytes, Author author = Author::Server);

}  // namespace engine
