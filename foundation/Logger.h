/*
 * Declares functions that log a tagged message at one of three levels, and functions that report
 * an exception or its text.
 */
#pragma once

#include <exception>
#include <string_view>

namespace foundation::Logger {

constexpr std::string_view ExceptionTag = "Exception";

void Log(std::string_view logTag, std::string_view message);
void Warning(std::string_view logTag, std::string_view message);
void Error(std::string_view logTag, std::string_view message);

void Exception(std::string_view exceptionMessage);
void Exception(const std::exception& exception);

}  // namespace foundation::Logger
