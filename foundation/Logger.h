#pragma once

#include <exception>
#include <string_view>

// The framework's lines in the log: the tag names the class that writes.
namespace foundation::Logger {

constexpr std::string_view ExceptionTag = "Exception";

void Log(std::string_view logTag, std::string_view message);
void Warning(std::string_view logTag, std::string_view message);
void Error(std::string_view logTag, std::string_view message);

// For what must not happen: the crash reporter hears of it, too.
void Exception(std::string_view exceptionMessage);
void Exception(const std::exception& exception);

}  // namespace foundation::Logger
