#include "services/PlayerNumbers.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

namespace services {

static std::int64_t ByClock(std::int64_t now) {
    // since: Unix seconds, in 2027. each: seconds for one number.
    constexpr std::int64_t since = 1'798'761'600, each = 10;
    return (now - since) / each;
}

PlayerNumbers::PlayerNumbers(const std::filesystem::path& folder)
    : file(folder.empty() ? folder : folder / "numbers.txt") {
    try {
        if (!file.empty())
            noted = engine::ToNumber<std::int64_t>(engine::Files::Read(file).value_or("")).value_or(0);
    } catch (const engine::Error& error) {  // without the file, the clock still keeps numbers from being given twice
        engine::Log(engine::LogLevel::Warning, error.what());
    }
}

// The file isn't written for every number. So a new run continues after all numbers that may have been given.
std::int64_t PlayerNumbers::Next(std::int64_t count, std::int64_t now) {
    constexpr std::int64_t atOnce = 100;
    count = std::max({count, ByClock(now), std::exchange(isFirst, false) ? noted : 0});
    if (count >= noted)
        Note(count + atOnce);
    return count;
}

void PlayerNumbers::LeapAhead(std::int64_t now) {
    // Not 100'000: the next players' numbers would differ from earlier ones only in their first digits.
    constexpr std::int64_t crowd = 100'003;
    Note(std::max(noted, ByClock(now)) + crowd);
}

void PlayerNumbers::Note(std::int64_t count) {
    if (file.empty() || engine::Files::TryReplace(file, std::to_string(count)))
        noted = count;
}

}  // namespace services
