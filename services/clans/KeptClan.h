#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "remote/clans/Clan.h"

namespace services {

// All that the services know of a clan. What others may see is named as it is sent, so that a row is read as an answer.
struct KeptClan : remote::ClanProfile {
    void Describe(engine::Archive& row) {
        row("id", id);
        remote::ClanProfile::Describe(row);
        row("search", search)("created", created)("amount_users", members)("max_users", most)("score", score);
        row("tag", id)("pinned", pinned)("place_day", placeDay)("place_then", placeThen)("old_place", oldPlace);
        row("learned", learned)("points", points)("victories", victories)("gifts", gifts)("badge_list", badges);
        row("day", day)("day_won", dayWon)("week", week)("week_won", weekWon)("owner", owner);
    }
    std::vector<remote::GamePerk> Learned() const;
    std::vector<remote::ClanBadge> Badges() const;

    std::string id, search;  // its name in small letters, and its number
    std::int64_t created = 0;
    int members = 0, most = 0;
    double score = 0;         // of all members
    std::int64_t pinned = 0;  // a line of its timeline
    std::int64_t placeDay = 0, placeThen = 0, oldPlace = 0;
    engine::Json learned;  // remote::GamePerk
    int points = 0;        // to learn more
    int victories = 0;     // points that its members have won towards the next one
    std::int64_t gifts = 0;
    engine::Json badges;             // remote::ClanBadge
    std::int64_t day = 0, week = 0;  // since 1970, in which its members have won last, and how much
    int dayWon = 0, weekWon = 0;
    std::string owner;  // a leader who was away and for whom another member leads; empty: the leader owns the clan
};

}  // namespace services
