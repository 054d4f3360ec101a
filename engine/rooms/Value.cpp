#include "engine/rooms/Value.h"

#include <bit>
#include <cmath>
#include <cstring>

#include "engine/base/Error.h"

namespace engine {

namespace {

static_assert(std::endian::native == std::endian::little, "Numbers travel as they lie in memory.");

constexpr std::size_t mostBytes = 64 << 10;
constexpr int mostLevels = 8, mostValues = 4096;

// No other device shall move a unit to nowhere.
template <class T>
bool IsSound(const T&) {
    return true;
}
bool IsSound(float number) { return std::isfinite(number); }
bool IsSound(Vec2 place) { return IsSound(place.x) && IsSound(place.y); }
bool IsSound(Vec3 place) { return IsSound(place.x) && IsSound(place.y) && IsSound(place.z); }

class Packer {
public:
    void List(const Values& values, int level) {
        if (level > mostLevels)
            throw Error("A message to the room has more than " + std::to_string(mostLevels) + " levels.");
        Count(values.size());
        for (const Value& value : values) {
            if (++count > mostValues)
                throw Error("A message to the room has more than " + std::to_string(mostValues) + " values.");
            bytes += static_cast<char>(value.index());
            std::visit([&](const auto& one) { One(one, level); }, value);
        }
        if (bytes.size() > mostBytes)
            throw Error("A message to the room has more than " + std::to_string(mostBytes) + " bytes.");
    }

    std::string bytes;

private:
    void One(std::monostate, int) {}
    template <class T>
    void One(const T& number, int) {
        if (!IsSound(number))
            throw Error("A message to the room has an infinite or undefined number.");
        bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
    }
    void One(const std::string& text, int) {
        Count(text.size());
        bytes += text;
    }
    void One(const std::vector<std::int32_t>& numbers, int) {
        Count(numbers.size());
        bytes.append(reinterpret_cast<const char*>(numbers.data()), numbers.size() * sizeof(std::int32_t));
    }
    void One(const Values& values, int level) { List(values, level + 1); }
    void Count(std::size_t size) { One(static_cast<std::uint32_t>(size), 0); }

    int count = 0;
};

class Unpacker {
public:
    explicit Unpacker(std::string_view bytes) : left(bytes) {}

    bool List(Values& values, int level) {
        std::uint32_t size = 0;
        if (level > mostLevels || !One(size, 0) || size > left.size() || (count += static_cast<int>(size)) > mostValues)
            return false;
        values.reserve(size);
        for (std::uint32_t i = 0; i < size; ++i)
            if (!Any(values.emplace_back(), level))
                return false;
        return true;
    }
    bool IsAtEnd() const { return left.empty(); }

private:
    template <std::size_t kind = 0>
    bool Make(std::size_t wanted, Value& value) {
        if constexpr (kind < std::variant_size_v<Value::variant>) {
            if (wanted != kind)
                return Make<kind + 1>(wanted, value);
            value.emplace<kind>();
            return true;
        }
        return false;
    }
    bool Any(Value& value, int level) {
        std::uint8_t kind = 0;
        return One(kind, 0) && Make(kind, value) &&
               std::visit([&](auto& one) { return One(one, level); }, static_cast<Value::variant&>(value));
    }
    bool One(std::monostate, int) { return true; }
    bool One(bool& on, int) {
        std::uint8_t byte = 0;
        const bool read = One(byte, 0);
        on = byte != 0;
        return read && byte <= 1;
    }
    template <class T>
    bool One(T& number, int) {
        if (left.size() < sizeof number)
            return false;
        std::memcpy(&number, left.data(), sizeof number);
        left.remove_prefix(sizeof number);
        return IsSound(number);
    }
    bool One(std::string& text, int) {
        std::uint32_t size = 0;
        if (!One(size, 0) || size > left.size())
            return false;
        text = left.substr(0, size);
        left.remove_prefix(size);
        return true;
    }
    bool One(std::vector<std::int32_t>& numbers, int) {
        std::uint32_t size = 0;
        if (!One(size, 0) || size > left.size() / sizeof(std::int32_t))
            return false;
        numbers.resize(size);
        if (size > 0)
            std::memcpy(numbers.data(), left.data(), size * sizeof(std::int32_t));
        left.remove_prefix(size * sizeof(std::int32_t));
        return true;
    }
    bool One(Values& values, int level) { return List(values, level + 1); }

    std::string_view left;
    int count = 0;
};

}  // namespace

std::string Pack(const Values& values) {
    Packer packer;
    packer.List(values, 1);
    return std::move(packer.bytes);
}

std::optional<Values> Unpack(std::string_view bytes) {
    Values values;
    Unpacker unpacker(bytes);
    if (bytes.size() > mostBytes || !unpacker.List(values, 1) || !unpacker.IsAtEnd())
        return {};
    return values;
}

}  // namespace engine
