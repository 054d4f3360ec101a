#include "framework/arena/LocalPlayer.h"

#include <algorithm>

#include "engine/data/JsonArchive.h"
#include "foundation/DateUtils.h"

namespace framework {

namespace DateUtils = foundation::DateUtils;

void LocalPlayer::DescribeState(engine::Archive& state) {
    state("lp_pid", id)("lp_score", score)("lp_nick", nick)("lp_country", country)("lp_icon", icon);
    state("lp_privk", privateKey)("lp_register", registerDate);
    state("lp_active_badge", activeBadge)("lp_badge_list", unlockedBadges);
    state("lp_first_day_ts", firstDay)("lp_last_day_ts", lastDay)("lp_days_score", daysScore);
    if (state.Reading())
        days = static_cast<int>(std::clamp<std::int64_t>(
            DateUtils::GetDaysCount(static_cast<std::int64_t>(firstDay), static_cast<std::int64_t>(lastDay)), 0,
            DaysInWeek - 1));
}

engine::Json LocalPlayer::GenerateGameData() const {
    engine::JsonWriter data;
    std::int64_t weekly = WeeklyScore();
    std::string subscription = subscriptionId;
    auto badge = activeBadge;
    auto badges = unlockedBadges;
    data("core_weekly_score", weekly)("subscription_id", subscription);
    if (badge)
        data("active_badge", badge);
    data("badge_list", badges);
    return data.Result();
}

std::int64_t LocalPlayer::WeeklyScore() const {
    return static_cast<std::int64_t>(daysScore[static_cast<std::size_t>(days)] - daysScore[0]);
}

void LocalPlayer::UpdateWeeklyScore(std::int64_t currentTimestamp) {
    const std::int64_t today = DateUtils::GetDayStartTimestamp(currentTimestamp);
    if (firstDay < 0)
        return ResetWeeklyScore(today);
    const std::int64_t passed =
        std::max<std::int64_t>(0, DateUtils::GetDaysCount(static_cast<std::int64_t>(lastDay), today));
    if (passed >= DaysInWeek)
        return ResetWeeklyScore(today);
    const int next = days + static_cast<int>(passed);
    if (const int over = next - (DaysInWeek - 1); over > 0) {
        std::shift_left(daysScore.begin(), daysScore.end(), over);
        days -= over;
        firstDay = DateUtils::AddDays(static_cast<std::int64_t>(firstDay), over);
    }
    const int last = std::min(next, DaysInWeek - 1);
    for (int day = days + 1; day < last; ++day)  // he was away
        daysScore[static_cast<std::size_t>(day)] = daysScore[static_cast<std::size_t>(days)];
    daysScore[static_cast<std::size_t>(last)] = score;
    days = last;
    if (passed > 0)
        lastDay = today;
}

void LocalPlayer::ResetWeeklyScore(std::int64_t day) {
    firstDay = lastDay = day;
    days = 0;
    daysScore.fill(0);
    daysScore[0] = score;
}

}  // namespace framework
