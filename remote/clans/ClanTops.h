/*
 * Finds clans by id, by search or by recommendation, and reads the rankings. GetClans and
 * SearchClan share the answer ClansFound, while GetRecommendedClans gets clans together with
 * countries and perhaps the player's own clan. GetTimeTop gets only ids with scores and places, so
 * titles and icons must come from another request, such as GetClans.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

struct ClansFound {
    void Describe(engine::Archive& archive);

    std::vector<Clan> clans;
};

struct GetClans : Command<clans, "clan/get-clans", ClansFound> {
    void Describe(Form& form) { form("ids", ids); }

    std::vector<std::string> ids;
};

struct SearchClan : Command<clans, "clan/search", ClansFound> {
    void Describe(Form& form) {
        form("search", search)("country", country)("public", publicOnly)("score", score)("page", page);
    }

    std::string search, country;
    int publicOnly = 0;
    // With 500, a clan that asks for 600 is left out, and one that asks for 500 is found.
    std::optional<double> score;  // finds only clans that ask for no higher score
    int page = 1;
};

struct CountryTopEntry {
    void Describe(engine::Archive& archive);

    std::string name;
    double total = 0;
};

struct TopResponse {
    void Describe(engine::Archive& archive);

    // Empty if the answer holds no clan of the player, so test it before use.
    std::optional<Clan> UserClan;
    std::vector<Clan> Clans;
    std::vector<CountryTopEntry> countries;
};

struct GetRecommendedClans : Command<clans, "clan/search-recommend", TopResponse> {
    void Describe(Form& form) {
        form("country", country)("curuser_id", playerId)("score", score)("clan_id", playerClanId);
    }

    std::string country, playerId;
    double score = 0;
    std::optional<std::string> playerClanId;
};

struct TimeTopEntry {
    void Describe(engine::Archive& archive);

    std::string clanId;
    double score = 0;
    std::int64_t place = 0;
};

struct TimeTopResponse {
    void Describe(engine::Archive& archive);

    std::vector<TimeTopEntry> top;
    // Stands beside the list and belongs to no entry of it.
    std::int64_t place = 0;
};

struct GetTimeTop : Command<clans, "top/get-top", TimeTopResponse> {
    void Describe(Form& form) {
        form("type", timeType)("page", page)("clan_id", playerClanId)("country", country);
        // timeType has no usable default, unlike page, so the caller must choose one of the tops.
        form.Need(timeType);
    }

    std::string timeType;  // "all_time", "weekly", "daily"
    int page = 1;
    std::string playerClanId;
    std::optional<std::string> country;
};

}  // namespace remote
