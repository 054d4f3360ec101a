#include "services/clans/ClanTops.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/language/Characters.h"
#include "engine/language/LetterCase.h"
#include "services/Days.h"
#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

std::int64_t ClanTops::Today() const { return clans.Now() / day; }
std::int64_t ClanTops::ThisWeek() const { return WeekOf(clans.Now()); }

remote::ClansFound ClanTops::Search(const remote::SearchClan& ask) {
    constexpr double any = 1e300;
    remote::ClansFound found{
        clans.clans.Where<remote::Clan>("instr(search, ?) and ? in ('', country) and is_public >= ? and "
                                        "join_requirement <= ? order by score desc, id limit ? offset ?",
                                        engine::ChangeCase(ask.search, engine::LetterCase::Lower), ask.country,
                                        ask.publicOnly, ask.score.value_or(any), onAPage, FirstOf(ask.page))};
    TellPlaces(found.clans);
    return found;
}

remote::ClansFound ClanTops::List(const remote::GetClans& ask) {
    constexpr std::size_t most = 100;
    remote::ClansFound found;
    for (std::size_t i = 0; i < std::min(most, ask.ids.size()); ++i)
        std::ranges::move(clans.clans.With<remote::Clan>("id", ask.ids[i]), std::back_inserter(found.clans));
    TellPlaces(found.clans);
    return found;
}

remote::TopResponse ClanTops::Recommend(const remote::GetRecommendedClans& ask) {
    constexpr int most = 10, mostCountries = 6;
    const std::string own = ask.playerClanId.value_or("");
    remote::TopResponse found;
    found.Clans = clans.clans.Where<remote::Clan>(
        "id <> ? and join_requirement <= ? and amount_users < max_users "
        "order by is_public desc, country = ? desc, score desc, id limit ?",
        own, ask.score, ask.country, most);
    TellPlaces(found.Clans);
    if (!own.empty())
        if (std::vector<remote::Clan> mine = clans.clans.With<remote::Clan>("id", own); !mine.empty())
            found.UserClan = std::move(mine[0]);
    found.countries = clans.clans.Read<remote::CountryTopEntry>(
        "country, total(score)", "country not in ('', 'unk') group by country order by total(score) desc limit ?",
        mostCountries);
    return found;
}

remote::TimeTopResponse ClanTops::Top(const remote::GetTimeTop& ask) {
    const bool isDay = ask.timeType == "daily", isWeek = ask.timeType == "weekly";
    const std::string won = isDay    ? "iif(day = ?, day_won, 0)"
                            : isWeek ? "iif(week = ?, week_won, 0)"
                                     : "iif(? > 0, score, 0)";
    const std::int64_t when = isWeek ? ThisWeek() : Today();
    const std::string country = ask.country.value_or("");
    const auto points = [&](const KeptClan& clan) {
        return isDay    ? (clan.day == when ? clan.dayWon : 0)
               : isWeek ? (clan.week == when ? clan.weekWon : 0)
                        : clan.score;
    };
    // Clans share a rank if both their points in this ranking and their total scores are equal.
    const auto placeOf = [&](const KeptClan& clan) {
        return 1 + clans.clans.Count("? in ('', country) and (" + won + ", score) > (?, ?)", country, when,
                                     points(clan), clan.score);
    };
    remote::TimeTopResponse top;
    // page -1 returns only the clan's own rank
    for (const KeptClan& clan :
         clans.clans.Where("? in ('', country) order by " + won + " desc, score desc, id limit ? offset ?", country,
                           when, ask.page < 0 ? 0 : onAPage, FirstOf(ask.page)))
        top.top.push_back({clan.id, points(clan), placeOf(clan)});
    if (const std::optional<KeptClan> own = clans.clans.Find(ask.playerClanId))
        top.place = placeOf(*own);
    return top;
}

void ClanTops::TellPlaces(std::vector<remote::Clan>& found) {
    for (remote::Clan& clan : found)
        clan.WorldPlace = 1 + clans.clans.Count("score > ?", clan.Score);
}

std::int64_t ClanTops::Place(const KeptClan& clan, bool isLocal) {
    return 1 +
           clans.clans.Count("score > ? and ? in ('', country)", clan.score, isLocal ? clan.Country : std::string());
}

void ClanTops::Count(KeptClan& clan, int won) const {
    const auto add = [won](std::int64_t& when, int& sum, std::int64_t now) {
        sum = won + (std::exchange(when, now) == now ? sum : 0);
    };
    add(clan.day, clan.dayWon, Today());
    add(clan.week, clan.weekWon, ThisWeek());
}

void ClanTops::NotePlaces() {
    clans.Database().Run(
        "update clans set old_place = place_then, place_then = place, place_day = ? "
        "from (select id as clan, rank() over (order by score desc) as place from clans) where clan = id",
        Today());
}

}  // namespace services
