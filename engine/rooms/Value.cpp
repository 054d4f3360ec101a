#include "engine/rooms/Value.h"

#include <bit>
#include <cmath>
#include <cstring>

#include "engine/base/Error.h"

namespace engine {

namespace {

static_assert(std::endian::native == std::endian::little, "Numbers travel as they lie in memory.");

struct Limits {
    std::size_t bytes;
    int levels, values;
};
constexpr Limits LimitsOf(Author author) {
    return author == Author::Device ? Limits{60 << 10, 6, 3500} : Limits{64 << 10, 9, 4096};
}

// IsSound is false for infinite numbers and NaN, and for places too far away, so that no device can move a unit to
// nowhere.
template <class T>
bool IsSound(const T&) {
    return true;
}
bool IsSound(float number) { return std::isfinite(number); }
bool IsSound(Vec2 place) { return IsPlace(place); }
bool IsSound(Vec3 place) { return IsPlace(place); }

class Packer {
public:
    explicit Packer(const Limits& most) : most(most) {}

    void List(const Values& values, int level) {
        if (level > most.levels)
            throw Error("A message to the room has more than " + std::to_string(most.levels) + " levels.");
        Count(values.size());
        for (const Value& value : values) {
            if (++count > most.values)
                throw Error("A message to the room has more than " + std::to_string(most.values) + " values.");
            bytes += static_cast<char>(value.index());
            std::visit([&](const auto& one) { One(one, level); }, value);
        }
        if (bytes.size() > most.bytes)
            throw Error("A message to the room has more than " + std::to_string(most.bytes) + " bytes.");
    }

    std::string bytes;

private:
    void One(std::monostate, int) {}
    template <class T>
    void One(const T& number, int) {
        if (!IsSound(number))
            throw Error("A message to the room has a number that is none, or a place where nothing is.");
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

    const Limits most;
    int count = 0;
};

class Unpacker {
public:
    Unpacker(std::string_view bytes, const Limits& most) : left(bytes), most(most) {}

    bool List(Values& values, int level) {
        std::uint32_t size = 0;
        if (level > most.levels || !One(size, 0) || size > left.size() ||
            (count += static_cast<int>(size)) > most.values)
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
    const Limits most;
    int count = 0;
};

}  // namespace

bool IsPlace(Vec3 place) {
    constexpr float farthest = 100'000;
    const auto isNear = [](float way) { return std::fabs(way) <= farthest; };  // also false for NaN
    return isNear(place.x) && isNear(place.y) && isNear(place.z);
}

std::string Pack(const Values& values, Author author) {
    Packer packer(LimitsOf(author));
    packer.List(values, 1);
    return std::move(packer.bytes);
}

std::optional<Values> Unpack(std::string_view bytes, Author author) {
    const Limits most = LimitsOf(author);
    Values values;
    Unpacker unpacker(bytes, most);
    if (bytes.size() > most.bytes || !unpacker.List(values, 1) || !unpacker.IsAtEnd())
        return {};
    return values;
}

}  // namespace engine
