#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/web/WebRequest.h"

// The log of the backend's client. It is written only if Configuration::VerboseLogging is set.
namespace framework::zelk::Logger {

void SetVerbose(bool verbose);

void LogMessage(const std::string& text);
void LogError(std::int64_t code, const std::string& message);
void LogRequest(const std::string& command, const std::vector<engine::WebField>& parameters);
void LogRequest(const std::string& command, const engine::Json& answer);

}  // namespace framework::zelk::Logger
