#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Archive.h"

namespace remote {

void ForEachEntry(engine::Archive& archive, std::string_view name,
                  const std::function<void(engine::Archive& entry)>& read);

// Reads a list that a service sends as an array, or as an object whose keys don't matter. An entry that can't be read
// is skipped; the others are kept.
template <class T>
void Entries(engine::Archive& archive, std::string_view name, std::vector<T>& all) {
    if (!archive.Reading()) {
        archive(name, all);
        return;
    }
    all.clear();
    ForEachEntry(archive, name, [&all](engine::Archive& entry) {
        T one;
        entry.Any(one);
        all.push_back(std::move(one));
    });
}

bool IsTable(engine::Archive& archive, std::string_view name);

// Reads an object that a service may leave out. Some services send an empty list or false instead.
template <class T>
void Maybe(engine::Archive& archive, std::string_view name, std::optional<T>& value) {
    if (!archive.Reading() || IsTable(archive, name))
        archive(name, value);
}

// An enumeration that is sent as its number. Unknown numbers become the first value.
template <class E>
void Number(engine::Archive& archive, std::string_view name, E& value, E last) {
    int number = static_cast<int>(value);
    archive(name, number);
    value = number < 0 || number > static_cast<int>(last) ? E() : static_cast<E>(number);
}

}  // namespace remote
