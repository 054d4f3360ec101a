#include "services/GivenNumbers.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

namespace services {

static std::int64_t ByClock(std::int64_t now) {
    constexpr std::int64_t since = 1'798'761'600, each = 10;  // seconds; since 2027
    return (now - since) / each;
}

GivenNumbers::GivenNumbers(const std::filesystem::path& folder)
    : file(folder.empty() ? folder : folder / "numbers.txt") {
    try {
        if (!file.empty())
            noted = engine::ToNumber<std::int64_t>(engine::Files::Read(file).value_or("")).value_or(0);
    } catch (const engine::Error& error) {  // the clock still counts
        engine::Log(engine::LogLevel::Warning, error.what());
    }
}

// Not each is noted, so a new run begins behind those that may have been given.
std::int64_t GivenNumbers::Next(std::int64_t count, std::int64_t now) {
    constexpr std::int64_t atOnce = 100;
    count = std::max({count, ByClock(now), std::exchange(isFirst, false) ? noted : 0});
    if (count >= noted)
        Note(count + atOnce);
    return count;
}

void GivenNumbers::LeapAhead(std::int64_t now) {
    constexpr std::int64_t crowd = 100'003;  // a round one would give numbers that end like others
    Note(std::max(noted, ByClock(now)) + crowd);
}

void GivenNumbers::Note(std::int64_t count) {
    if (file.empty() || engine::Files::TryReplace(file, std::to_string(count)))
        noted = count;
}

}  // namespace services
