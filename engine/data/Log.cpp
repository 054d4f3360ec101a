#include "engine/data/Log.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <mutex>
#include <unistd.h>
#include <utility>
#include <vector>

#include "engine/data/FileHandle.h"

namespace engine {

namespace {

// Bytes; the rest is cut off, because a text from a server may have any length.
constexpr std::size_t longestLine = 10'000;

// Shared by the whole process, because threads that belong to no App may log, too.
struct Shared {
    std::mutex mutex;
    std::list<LogListener::Hear> listeners;
    std::vector<std::string> secrets;  // longer ones first, because one may contain another
    const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    bool hasDate = false;

    static Shared& Get() {
        static auto* shared = new Shared;  // never destroyed, because the last lines are written while the program ends
        return *shared;
    }
};

void Mask(std::string& text, const std::vector<std::string>& secrets) {
    for (const std::string& secret : secrets)
        for (std::size_t at = text.find(secret); at != text.npos; at = text.find(secret, at + 3))
            text.replace(at, secret.size(), "***");
}

std::string When(const Shared& shared) {
    std::array<char, 32> text;
    const std::chrono::duration<double> since = std::chrono::steady_clock::now() - shared.start;
    const std::time_t now = std::time(nullptr);
    tm date{};
    if (shared.hasDate && localtime_r(&now, &date))
        std::strftime(text.data(), text.size(), "%F %T", &date);
    else
        std::snprintf(text.data(), text.size(), "%.3f", since.count());
    return text.data();
}

}  // namespace

void LogWithDate() {
    Shared& shared = Shared::Get();
    const std::lock_guard lock(shared.mutex);
    shared.hasDate = true;
}

void Log(LogLevel level, std::string_view text) {
    Shared& shared = Shared::Get();
    std::string line(text);

    const std::lock_guard lock(shared.mutex);
    Mask(line, shared.secrets);
    if (line.size() > longestLine)
        line.resize(longestLine);
    std::replace_if(
        // Without line breaks, a text can't imitate other lines of the log.
        line.begin(), line.end(), [](char c) { return c >= 0 && c < ' '; }, ' ');
    line.insert(0, When(shared) + " " + "IWE"[static_cast<int>(level)] + " ");
    for (const LogListener::Hear& hear : shared.listeners)
        hear(level, line);
    WriteAll(STDERR_FILENO, line + "\n");
}

void HideInLog(std::string secret) {
    if (secret.empty())
        return;
    Shared& shared = Shared::Get();
    const std::lock_guard lock(shared.mutex);
    std::vector<std::string>& secrets = shared.secrets;
    if (std::find(secrets.begin(), secrets.end(), secret) != secrets.end())
        return;
    const auto place = std::find_if(secrets.begin(), secrets.end(),
                                    [&](const std::string& other) { return other.size() < secret.size(); });
    secrets.insert(place, std::move(secret));
}

LogListener::LogListener(Hear hear) {
    Shared& shared = Shared::Get();
    const std::lock_guard lock(shared.mutex);
    place = shared.listeners.insert(shared.listeners.end(), std::move(hear));
}

LogListener::~LogListener() {
    Shared& shared = Shared::Get();
    const std::lock_guard lock(shared.mutex);
    shared.listeners.erase(place);
}

}  // namespace engine
