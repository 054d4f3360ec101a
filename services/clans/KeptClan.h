#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "remote/clans/Clan.h"

namespace services {

// A clan, as the services remember it. Many columns have the names of the answers' fields, so that a row can be read as
// an answer.
struct KeptClan : remote::ClanProfile {
    void Describe(engine::Archive& row) {
        row("id", id);
        remote::ClanProfile::Describe(row);
        row("search", search)("created", created)("amount_users", members)("max_users", most)("score", score);
        row("tag", id)("pinned", pinned)("place_day", placeDay)("place_then", placeThen)("old_place", oldPlace);
        row("learned", learned)("points", points)("victories", victories)("gifts", gifts)("badge_list", badges);
        row("day", day)("day_won", dayWon)("week", week)("week_won", weekWon)("owner", owner)("season", season);
    }
    std::vector<remote::GamePerk> Learned() const;
    std::vector<remote::ClanBadge> Badges() const;

    std::string id, search;  // search: the clan's name in small letters, and its number
    std::int64_t created = 0;
    int members = 0, most = 0;
    double score = 0;  // total of all members in `season`
    int season = 0;
    std::int64_t pinned = 0;  // the id of the entry that is pinned in the clan's chat
    std::int64_t placeDay = 0, placeThen = 0, oldPlace = 0;
    engine::Json learned;  // a list of remote::GamePerk
    int points = 0;        // points left for learning perks
    int victories = 0;     // cups that members have won towards the next point for learning
    std::int64_t gifts = 0;
    engine::Json badges;  // a list of remote::ClanBadge
    // The last day and week in which members won points, in days and weeks since 1970, and these points.
    std::int64_t day = 0, week = 0;
    int dayWon = 0, weekWon = 0;
    std::string owner;  // the former leader if he was only away and still owns the clan; otherwise empty
};

}  // namespace services
