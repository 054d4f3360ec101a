#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// EnumNames knows the names of 129 values, beginning with this one. If an enumeration has values outside of -1 to 127,
// specialise this variable next to it.
template <class E>
inline constexpr int firstNamed = -1;

// The names of an enumeration's members, taken from its definition.
class EnumNames {
public:
    template <class E>
    static const EnumNames& Of() {
        static const EnumNames names(All<E>(std::make_integer_sequence<int, 129>()), firstNamed<E>);
        return names;
    }

    std::string_view NameOf(int value) const;
    std::optional<int> ValueOf(std::string_view name) const;  // upper and lower case don't matter
    std::vector<std::string_view> All() const;

private:
    EnumNames(std::string_view listed, int first);

    template <auto... values>
    static std::string_view Listed() {
        return __PRETTY_FUNCTION__;
    }
    template <class E, int... value>
    static std::string_view All(std::integer_sequence<int, value...>) {
        return Listed<static_cast<E>(value + firstNamed<E>)...>();
    }

    std::vector<std::pair<int, std::string_view>> names;
};

template <class E>
std::string NameOf(E member) {
    return std::string(EnumNames::Of<E>().NameOf(static_cast<int>(member)));
}

}  // namespace engine
