#pragma once

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/data/JsonArchive.h"

namespace engine {

// Values whose type doesn't fit throw. Missing fields keep their value: the default in a new T, or the old value in an
// existing one.
template <class T>
void ReadRecord(JsonView from, T& to, std::string_view source) {
    JsonReader(from, source).Any(to);
}

void ForEachItem(JsonView list, std::string_view source, const std::function<void(JsonReader& item)>& read);

// Wrong elements are left out, with a warning.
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
    writer.Any(const_cast<T&>(from));  // const_cast is safe, because a writer changes nothing
    return std::move(writer.Result());
}

}  // namespace engine
