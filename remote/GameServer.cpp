/*
 * Converts the times in battle histories between text and seconds, and looks up arena enemies by
 * id.
 */
#include "remote/GameServer.h"

#include <algorithm>
#include <chrono>
#include <cstdio>

#include "engine/base/Text.h"

namespace remote {

void PVPArenaBattleHistoryItem::Moment::Describe(engine::Archive& archive) {
    std::string text = std::to_string(seconds);
    archive.Value(text);
    if (!archive.Reading())
        return;
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, read = 0;
    // A plain number is tried first; its result, or 0, stays if the text isn't a valid date
    // either.
    seconds = engine::ToNumber<std::int64_t>(text).value_or(0);
    // The %n isn't counted among the six results. It stores how many letters were read, so a date
    // with more text after it is turned down.
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d %2d:%2d:%2d%n", &year, &month, &day, &hour, &minute, &second, &read) <
            6 ||
        read != static_cast<int>(text.size()))
        return;
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    // "1970-01-02 00:01:05" gives 1 * 86,400 + 60 + 5 = 86,465. A day that doesn't exist, such as
    // February 30, fails ok().
    if (date.ok())
        seconds =
            std::chrono::sys_days(date).time_since_epoch().count() * 86'400L + hour * 3'600 + minute * 60 + second;
}

std::vector<std::string> PVPArenaEnemyCollection::PlayerIds() const {
    std::vector<std::string> ids;
    for (const PVPArenaEnemyPlayer& player : players)
        ids.push_back(player.PlayerId);
    return ids;
}

// The result points into players, so it holds only as long as that element stays in place.
const PVPArenaEnemyPlayer* PVPArenaEnemyCollection::GetPlayer(const std::string& id) const {
    const auto found = std::ranges::find(players, id, &PVPArenaEnemyPlayer::PlayerId);
    return found == players.end() ? nullptr : &*found;
}

}  // namespace remote
