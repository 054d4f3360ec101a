#pragma once

#include <functional>
#include <list>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// Writes one line to the error output and to all listeners, such as "12.345 W text" for a warning 12.345 seconds after
// the start. Can be called from any thread.
void Log(LogLevel level, std::string_view text);

// From now on, each line begins with the date and time. For programs that run for months.
void LogWithDate();

void HideInLog(std::string secret);  // replaces this text by *** in all later lines

// Call this inside a catch block. It tells the crash reporter and logs an error such as "Tower::Guard: the text of the
// exception".
void ReportException(std::string_view where);

// Receives every line while it exists. It is called by the thread that logs, one line at a time, and must not log
// anything itself.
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
