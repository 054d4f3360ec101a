#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string_view>

#include "engine/data/Records.h"

namespace engine {

// What stand-ins remember after the run: a file each in phone/ in the data folder.
// A damaged one is told in the log, and counts as missing; so is one for which there is no room.
void ReadPhoneFile(std::string_view name, const std::function<void(JsonReader& reader)>& read);
void WritePhoneFile(std::string_view name, const Json& tree);

template <class T>
void Remember(std::string_view name, const T& what) {
    WritePhoneFile(name, WriteRecord(what));
}

template <class T>
void Recall(std::string_view name, T& what) {
    ReadPhoneFile(name, [&](JsonReader& reader) { reader.Any(what); });
}

}  // namespace engine
