/*
 * Passes each message through Write, which drops it unless the shared Setting is verbose. Requests
 * are turned into one line of JSON, with some field values masked.
 */
#include "framework/backend/network/Logger.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Singles.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"

namespace framework::zelk::Logger {

namespace {

struct Setting {
    bool verbose = false;
};

void Write(const std::string& text) {
    if (engine::Singles::Now().Of<Setting>().verbose)
        engine::Log(engine::LogLevel::Info, "ZELK:: " + text);
}

}  // namespace

void SetVerbose(bool verbose) { engine::Singles::Now().Of<Setting>().verbose = verbose; }

void LogMessage(const std::string& text) { Write(text); }

void LogError(std::int64_t code, const std::string& message) {
    Write("Error: code: " + std::to_string(code) + " message: " + message);
}

void LogRequest(const std::string& command, const std::vector<engine::WebField>& parameters) {
    // Names must match exactly, so a new field with a secret value needs its own entry here.
    constexpr const char* hidden[] = {"zelk_key", "key", "rand_key", "udid", "code"};
    engine::Json shown = engine::Json::object();
    // If a name occurs twice, the log shows only the last value.
    for (const engine::WebField& field : parameters)
        shown[field.name] = std::ranges::find(hidden, field.name) == std::end(hidden) ? field.value : "***";
    // `shown` is JSON, so this picks the other overload and doesn't call itself.
    LogRequest(command, shown);
}

void LogRequest(const std::string& command, const engine::Json& answer) {
    Write("WEB-Request: command: " + command + " parameters: " + engine::WriteJson(answer));
}

}  // namespace framework::zelk::Logger
