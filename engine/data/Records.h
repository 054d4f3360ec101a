#pragma once

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/data/JsonArchive.h"

namespace engine {

// Strict, by T's Describe. What is absent stays as it is: defaults in a fresh T, old values in one that is refreshed.
template <class T>
void ReadRecord(JsonView from, T& to, std::string_view source) {
    JsonReader(from, source).Any(to);
}

// Calls `read` for each item. An exception from it is logged as a warning, and the others are read all
// the same.
void ForEachItem(JsonView list, std::string_view source, const std::function<void(JsonReader& item)>& read);

// Leaves out, with a warning, each element that does not fit.
template <class T>
std::vector<T> ReadEach(JsonView list, std::string_view source) {
    std::vector<T> all;
    ForEachItem(list, source, [&](JsonReader& item) {
        T one{};
        item.Any(one);
        all.push_back(std::move(one));
    });
    return all;
}

template <class T>
JsonFor<T> WriteRecord(const T& from) {
    JsonWriter writer;
    writer.Any(const_cast<T&>(from));  // a writer changes nothing
    return std::move(writer.Result());
}

}  // namespace engine
