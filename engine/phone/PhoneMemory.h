#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

#include "engine/data/Records.h"

namespace engine {

// What stand-ins remember after the run: a file each in phone/ in the data folder.
Json ReadPhoneFile(std::string_view name);  // null when there is none, or it is broken
void WritePhoneFile(std::string_view name, const Json& tree);

template <class T>
void Remember(std::string_view name, const T& what) {
    WritePhoneFile(name, WriteRecord(what));
}

template <class T>
void Recall(std::string_view name, T& what) {
    const Json tree = ReadPhoneFile(name);
    if (!tree.is_null())
        ReadRecord(JsonView(tree), what, name);
}

}  // namespace engine
