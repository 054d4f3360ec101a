/*
 * Reads and writes the JSON files behind Recall and Remember, and logs an exception while reading
 * instead of passing it to the caller.
 */
#include "engine/phone/PhoneMemory.h"

#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"

namespace engine {

namespace {

std::filesystem::path PhoneFile(std::string_view name) {
    return Files::Get().Path(Root::Data, "phone/" + std::string(name) + ".json");
}

}  // namespace

void ReadPhoneFile(std::string_view name, const std::function<void(JsonReader& reader)>& read) {
    const std::filesystem::path file = PhoneFile(name);
    try {
        const Json tree = ParseJson(Files::Get().Read(file).value_or(""), file.string());
        JsonReader reader(tree, file.string());
        // A null tree has nothing to read, so `read` isn't called and the caller's values stay as
        // they were.
        if (!tree.is_null())
            read(reader);
    } catch (const std::exception& error) {
        Log(LogLevel::Warning, error.what());
    }
}

void WritePhoneFile(std::string_view name, const Json& tree) {
    Files::TryReplace(PhoneFile(name), WriteJson(tree, true));
}

}  // namespace engine
