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

Json ReadPhoneFile(std::string_view name) {
    const std::filesystem::path file = PhoneFile(name);
    try {
        if (const std::optional<std::string> text = Files::Get().Read(file))
            return ParseJson(*text, file.string());
    } catch (const std::exception& error) {
        Log(LogLevel::Warning, error.what());
    }
    return {};
}

void WritePhoneFile(std::string_view name, const Json& tree) {
    Files::Get().Replace(PhoneFile(name), WriteJson(tree, true));
}

}  // namespace engine
