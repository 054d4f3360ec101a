#pragma once

#include <optional>
#include <string>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/rooms/Value.h"

namespace engine {

// Converts a record to values that can be sent between devices. The record's Fields() names the fields that are sent,
// in this order, each with its own type. The last field may be a Value, which can hold anything or nothing.
//     struct Greeting {
//         auto Fields() { return std::tie(name, age); }
//         std::string name;
//         int age = 0;
//     };
template <class T>
Values AsValues(T record) {
    Values values = std::apply([](auto&... fields) { return Values{Value(std::move(fields))...}; }, record.Fields());
    if (!values.empty() && std::holds_alternative<std::monostate>(values.back()))
        values.pop_back();
    return values;
}

// Reads a record from the values that begin at `first`. Returns nothing if the values don't fit.
template <class T>
std::optional<T> FromValues(const Values& values, std::size_t first = 0) {
    T record;
    const auto read = [&](auto& field) {
        using Field = std::remove_reference_t<decltype(field)>;
        if constexpr (std::is_same_v<Field, Value>) {
            field = first < values.size() ? values[first] : Value();
            return true;
        } else {
            const Field* found = At<Field>(values, first++);
            if (found)
                field = *found;
            return found != nullptr;
        }
    };
    const bool fits = std::apply([&](auto&... fields) { return (read(fields) && ...); }, record.Fields());
    return fits ? std::optional<T>(std::move(record)) : std::nullopt;
}

}  // namespace engine
