#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string_view>

#include "engine/data/Records.h"

namespace engine {

// Data that the stand-ins for phone services keep between runs: "billing" is phone/billing.json in the data folder. If
// a file can't be read or written, this is only logged.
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
