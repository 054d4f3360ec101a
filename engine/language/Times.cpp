/*
 * Converts between Unix seconds and written times. TimeText splits the seconds into calendar
 * fields and puts them in place of the names in a pattern. ParseTime works from left to right with
 * a Reader, which removes what it has accepted, so the order of its calls is the order of the
 * format. Date, time of day and zone are read in turn, and the zone decides how the seconds are
 * worked out.
 */
#include "engine/language/Times.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <ctime>

#include "engine/base/Text.h"

namespace engine {

namespace {

// Between these two times, the year has four digits in every time zone.
constexpr std::int64_t firstSecond = -62135510400, lastSecond = 253402214400;

// Times outside the range are moved to its nearest end, so the year always fits the four digits of
// "yyyy".
std::tm Fields(std::int64_t unixSeconds, bool localZone) {
    const std::time_t time = std::clamp(unixSeconds, firstSecond, lastSecond);
    std::tm fields{};
    if (localZone)
        localtime_r(&time, &fields);
    else
        gmtime_r(&time, &fields);
    return fields;
}

// Fills up with zeros on the left: 5 with two digits gives "05". A longer number is not cut.
void AppendDigits(std::string& text, int number, std::size_t digits) {
    const std::string plain = std::to_string(number);
    text.append(digits > plain.size() ? digits - plain.size() : 0, '0');
    text += plain;
}

class Reader {
public:
    explicit Reader(std::string_view text) : text(text) {}

    // Reads exactly this many digits and uses them up only on success. std::from_chars would take
    // "-1" as two valid characters, hence the test for a minus; it must also stop right at the
    // end, so "1x" fails.
    std::optional<int> Number(std::size_t digits, int low, int high) {
        int number = 0;
        if (text.size() < digits || text[0] == '-')
            return {};
        const char* end = text.data() + digits;
        if (std::from_chars(text.data(), end, number).ptr != end || number < low || number > high)
            return {};
        text.remove_prefix(digits);
        return number;
    }
    bool Skip(char what) {
        if (!text.starts_with(what))
            return false;
        text.remove_prefix(1);
        return true;
    }
    void SkipDigits() { text.remove_prefix(std::min(text.size(), text.find_first_not_of("0123456789"))); }
    bool IsAtEnd() const { return text.empty(); }

private:
    std::string_view text;
};

}  // namespace

std::string TimeText(std::int64_t unixSeconds, std::string_view pattern, bool localZone) {
    const std::tm time = Fields(unixSeconds, localZone);
    // The first name that fits is taken, so "yyyy" must stand before "yy"; otherwise a year would
    // be written as two short ones.
    const struct {
        std::string_view name;
        int value;
    } parts[] = {
        {"yyyy", time.tm_year + 1900}, {"yy", time.tm_year % 100}, {"MM", time.tm_mon + 1}, {"dd", time.tm_mday},
        {"HH", time.tm_hour},          {"mm", time.tm_min},        {"ss", time.tm_sec},     {"f", 0},
    };
    std::string text;
    while (!pattern.empty()) {
        const auto part = std::find_if(std::begin(parts), std::end(parts),
                                       [&](const auto& p) { return pattern.starts_with(p.name); });
        // There is no way to quote text: a letter "f" anywhere in the pattern becomes 0.
        if (part == std::end(parts)) {
            text += pattern[0];
            pattern.remove_prefix(1);
        } else {
            AppendDigits(text, part->value, part->name.size());
            pattern.remove_prefix(part->name.size());
        }
    }
    return text;
}

std::optional<std::int64_t> ParseTime(std::string_view text) {
    using namespace std::chrono;
    Reader reader(Trimmed(text));

    const auto yearRead = reader.Number(4, 1, 9999);
    const auto monthRead = reader.Skip('-') ? reader.Number(2, 1, 12) : std::nullopt;
    const auto dayRead = reader.Skip('-') ? reader.Number(2, 1, 31) : std::nullopt;
    if (!yearRead || !monthRead || !dayRead)
        return {};
    const year_month_day date{year(*yearRead), month(*monthRead), day(*dayRead)};
    // Number lets up to 31 days pass for any month; this refuses dates such as February 30.
    if (!date.ok())
        return {};

    std::optional<int> hour = 0, minute = 0, second = 0;
    // The time of day may be left out and is then midnight. If it is there, it needs hours and
    // minutes, while seconds are optional and their fraction is dropped.
    if (reader.Skip('T') || reader.Skip(' ')) {
        hour = reader.Number(2, 0, 23);
        minute = reader.Skip(':') ? reader.Number(2, 0, 59) : std::nullopt;
        if (reader.Skip(':')) {
            // 60 allows for a leap second, which counts as the first second of the next minute.
            second = reader.Number(2, 0, 60);
            if (reader.Skip('.'))
                reader.SkipDigits();
        }
        if (!hour || !minute || !second)
            return {};
    }
    // Counted as if the fields were UTC; a zone's offset is taken off at the end.
    const std::int64_t seconds =
        sys_days(date).time_since_epoch().count() * std::int64_t{86400} + *hour * 3600 + *minute * 60 + *second;
    if (reader.IsAtEnd()) {
        std::tm local{};
        local.tm_year = *yearRead - 1900, local.tm_mon = *monthRead - 1, local.tm_mday = *dayRead;
        local.tm_hour = *hour, local.tm_min = *minute, local.tm_sec = *second;
        // Lets mktime find out whether daylight saving time applies on that day.
        local.tm_isdst = -1;
        return std::mktime(&local);
    }
    if (reader.Skip('Z') || reader.Skip('z'))
        return reader.IsAtEnd() ? std::optional(seconds) : std::nullopt;
    // Without a sign there is no zone, and the text is refused. The colon and the minutes may be
    // missing, so "+03:00", "+0300" and "+03" mean the same.
    const int sign = reader.Skip('+') ? 1 : reader.Skip('-') ? -1 : 0;
    const auto zoneHours = sign ? reader.Number(2, 0, 23) : std::nullopt;
    reader.Skip(':');
    const auto zoneMinutes = reader.IsAtEnd() ? std::optional(0) : reader.Number(2, 0, 59);
    if (!zoneHours || !zoneMinutes || !reader.IsAtEnd())
        return {};
    // Clocks east of UTC are ahead, so their offset is subtracted: 14:05 at +03:00 is 11:05 UTC.
    return seconds - sign * (*zoneHours * 3600 + *zoneMinutes * 60);
}

}  // namespace engine
