#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The names of an enumeration's members, read off its own definition: values from -1 to 127.
class EnumNames {
public:
    template <class E>
    static const EnumNames& Of() {
        static const EnumNames names(All<E>(std::make_integer_sequence<int, 129>()));
        return names;
    }

    std::string_view NameOf(int value) const;                 // empty for none
    std::optional<int> ValueOf(std::string_view name) const;  // in any letter case
    std::vector<std::string_view> All() const;

private:
    explicit EnumNames(std::string_view listed);

    template <auto... values>
    static std::string_view Listed() {
        return __PRETTY_FUNCTION__;
    }
    template <class E, int... value>
    static std::string_view All(std::integer_sequence<int, value...>) {
        return Listed<static_cast<E>(value - 1)...>();
    }

    std::vector<std::pair<int, std::string_view>> names;
};

template <class E>
std::string NameOf(E member) {  // "UpperLeft"; empty for a number without a name
    return std::string(EnumNames::Of<E>().NameOf(static_cast<int>(member)));
}

}  // namespace engine
