#pragma once

#include <functional>
#include <list>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// Writes one line, "12.345 W text", to the error output and to whoever listens. Any thread may call.
void Log(LogLevel level, std::string_view text);

// For what runs for months: from now on each line begins with its date and time of day.
void LogWithDate();

void HideInLog(std::string secret);  // reads *** in every later line

// Inside a catch: tells the crash reporter, then logs an error: "Tower::Guard: the text of the exception".
void ReportException(std::string_view where);

// Hears every line until it is dropped. Called by the thread that logs, one at a time; must not log itself.
class LogListener {
public:
    using Hear = std::function<void(LogLevel level, const std::string& line)>;

    explicit LogListener(Hear hear);
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;
    ~LogListener();

private:
    std::list<Hear>::iterator place;
};

}  // namespace engine
