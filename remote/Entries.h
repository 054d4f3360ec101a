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

// What a service tells as a list, or as an object whose names mean nothing. An entry that does not fit costs only
// itself.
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

// What a service may leave out. Some write an empty list or false where they have nothing to say.
template <class T>
void Maybe(engine::Archive& archive, std::string_view name, std::optional<T>& value) {
    if (!archive.Reading() || IsTable(archive, name))
        archive(name, value);
}

// An enumeration that travels as its number. One that is not known here is the first.
template <class E>
void Number(engine::Archive& archive, std::string_view name, E& value, E last) {
    int number = static_cast<int>(value);
    archive(name, number);
    value = number < 0 || number > static_cast<int>(last) ? E() : static_cast<E>(number);
}

}  // namespace remote
