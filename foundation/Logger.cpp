/*
 * Writes messages to the engine's log with their tag in front, as in "Tag: text", and reports
 * exceptions under a fixed tag.
 */
#include "foundation/Logger.h"

#include <string>

#include "engine/base/Error.h"
#include "engine/data/Log.h"

namespace foundation::Logger {
namespace {

void Write(engine::LogLevel level, std::string_view tag, std::string_view message) {
    engine::Log(level, std::string(tag) + ": " + std::string(message));
}

}  // namespace

void Log(std::string_view logTag, std::string_view message) { Write(engine::LogLevel::Info, logTag, message); }

void Warning(std::string_view logTag, std::string_view message) { Write(engine::LogLevel::Warning, logTag, message); }

void Error(std::string_view logTag, std::string_view message) { Write(engine::LogLevel::Error, logTag, message); }

void Exception(std::string_view exceptionMessage) {
    try {
        // ReportException doesn't get the message as an argument, so the error is thrown and the
        // call is made while it is being handled.
        throw engine::Error(std::string(exceptionMessage));
    } catch (const engine::Error&) {
        engine::ReportException(ExceptionTag);
    }
}

// Keeps only the text; the type of the exception is lost.
void Exception(const std::exception& exception) { Exception(exception.what()); }

}  // namespace foundation::Logger
