/*
 * Keeps the local player's saved state and works out how much his score and spheres have grown
 * within a window of at most seven days. DescribeState serves both loading and saving.
 * UpdateWeeklyScore moves the window to today and stores the current totals in its last used
 * entry, and the weekly values are the difference between that entry and the oldest one. So score
 * and spheres must be up to date before UpdateWeeklyScore is called.
 */
#include "framework/arena/gameserver/LocalPlayer.h"

#include <algorithm>
#include <utility>

#include "engine/data/JsonArchive.h"
#include "foundation/DateUtils.h"

namespace framework {

namespace DateUtils = foundation::DateUtils;
using foundation::PLong;

void LocalPlayer::DescribeState(engine::Archive& state) {
    // Empty texts are left out of the save, so loading clears the old value first; otherwise a
    // missing key could leave the previous text in place.
    const auto ifAny = [&state](const char* key, std::string& text) {
        if (state.Reading())
            text.clear();
        if (state.Reading() || !text.empty())
            state(key, text);
    };
    state("lp_pid", own.id)("lp_score", score)("lp_spheres", spheres)("lp_nick", nick)("lp_country", country);
    state("lp_icon", icon)("lp_privk", own.key)("lp_league", league)("lp_league_place", leaguePlace);
    state("lp_register", registerDate);
    ifAny("lp_token", token);
    ifAny("lp_clan_join_token", clanJoinToken);
    state("lp_active_badge", activeBadge)("lp_badge_list", unlockedBadges)("lp_networks", networks);
    state("lp_first_day_ts", firstDay)("lp_last_day_ts", lastDay);
    state("lp_race", season);
    DescribeDays(state, "lp_days_score", &Day::score);
    DescribeDays(state, "lp_days_spheres", &Day::spheres);
    if (!state.Reading())
        return;
    if (country == "tw")
        country = "cn";
    // The index isn't saved but follows from the two dates: three days apart gives 3. The clamp
    // keeps it inside the array even if the dates are reversed or far apart.
    day = static_cast<int>(std::clamp<std::int64_t>(
        DateUtils::GetDaysCount(static_cast<std::int64_t>(firstDay), static_cast<std::int64_t>(lastDay)), 0,
        DaysInWeek - 1));
}

// Saves of other versions may contain more or fewer days.
void LocalPlayer::DescribeDays(engine::Archive& state, const char* key, PLong Day::*value) {
    std::vector<PLong> values;
    for (const Day& one : days)
        values.push_back(one.*value);
    state(key, values);
    // Copies only as many days as both sides have: with five saved values, entries 5 and 6 keep
    // what they had.
    for (std::size_t i = 0; i < std::min(values.size(), days.size()); ++i)
        days[i].*value = values[i];
}

engine::Json LocalPlayer::GenerateGameData() const {
    engine::JsonWriter data;
    std::int64_t weekly = WeeklyScore(), weeklySpheres = WeeklySpheres();
    std::string subscription = subscriptionId, joinToken = clanJoinToken;
    auto badge = activeBadge;
    auto badges = unlockedBadges;
    data("core_weekly_score", weekly)("core_weekly_spheres", weeklySpheres)("subscription_id", subscription);
    data("clan_join_token", joinToken);
    if (badge)
        data("active_badge", badge);
    data("badge_list", badges);
    return data.Result();
}

std::int64_t LocalPlayer::WeeklyScore() const {
    return static_cast<std::int64_t>(days[static_cast<std::size_t>(day)].score - days[0].score);
}

std::int64_t LocalPlayer::WeeklySpheres() const {
    return static_cast<std::int64_t>(days[static_cast<std::size_t>(day)].spheres - days[0].spheres);
}

void LocalPlayer::UpdateWeeklyScore(std::int64_t currentTimestamp) {
    const std::int64_t today = DateUtils::GetDayStartTimestamp(currentTimestamp);
    if (firstDay < 0)
        return ResetWeeklyScore(today);
    const std::int64_t away = DateUtils::GetDaysCount(static_cast<std::int64_t>(lastDay), today);
    // The player was away for a week, or the device's clock was wrong.
    if (away >= DaysInWeek || away <= -DaysInWeek)
        return ResetWeeklyScore(today);
    // A clock set back by less than a week counts as the same day, so the window doesn't move
    // backwards.
    const std::int64_t passed = std::max<std::int64_t>(0, away);
    const int next = day + static_cast<int>(passed);
    // Drops the oldest days to make room. With day 5 and 3 days passed, next is 8 and over is 2:
    // two entries go, day becomes 3, entries 4 and 5 repeat entry 3, and today goes into entry 6.
    // As passed is at most 6, day can't fall below 0.
    if (const int over = next - (DaysInWeek - 1); over > 0) {
        std::shift_left(days.begin(), days.end(), over);
        day -= over;
        firstDay = DateUtils::AddDays(static_cast<std::int64_t>(firstDay), over);
    }
    const int last = std::min(next, DaysInWeek - 1);
    for (int missed = day + 1; missed < last; ++missed)
        days[static_cast<std::size_t>(missed)] = days[static_cast<std::size_t>(day)];
    days[static_cast<std::size_t>(last)] = {score, spheres};
    day = last;
    if (passed > 0)
        lastDay = today;
}

void LocalPlayer::ResetWeeklyScore(std::int64_t today) {
    firstDay = lastDay = today;
    day = 0;
    days = {};
    days[0] = {score, spheres};
}

void LocalPlayer::SetSeason(const std::string& next) {
    const std::string last = std::exchange(season, next);
    if (last.empty() || last == next)  // older saves don't contain the season
        return;
    // With the current score in each entry the weekly score is 0, while the weekly spheres keep
    // their growth.
    for (Day& one : days)
        one.score = score;
}

void LocalPlayer::ResetSpheres() {
    spheres = 0;
    // The days must be cleared together with the total, or the weekly value would compare 0 with
    // an old count: 0 - 40 = -40.
    for (Day& one : days)
        one.spheres = 0;
}

}  // namespace framework
