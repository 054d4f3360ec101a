#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"
#include "framework/arena/gameserver/PlayerKey.h"
#include "remote/GameServer.h"

namespace framework {

// The badge that others see beside a player's name.
struct ActiveBadge {
    void Describe(engine::Archive& archive) { archive("id", Id)("level", Level); }

    std::string Id;
    int Level = 0;
};

// How far a player has come with one badge.
struct PlayerBadge {
    void Describe(engine::Archive& archive) { archive("tp", Type)("lvl", Level)("crrntprgrss", CurrentProgressValue); }

    int Type = 0, Level = 0;
    double CurrentProgressValue = 0;
};

// What the game's server knows of the local player, and shows to others. The game derives its own, which fills it.
class LocalPlayer {
public:
    static constexpr int DaysInWeek = 7;

    const std::string& Id() const { return own.id; }  // empty: the server has not heard of him
    const std::string& Nick() const { return nick; }
    const std::string& Icon() const { return icon; }  // framework::Icon as text
    const std::string& Country() const { return country; }
    const std::string& Token() const { return token; }         // by which the phone's notices reach him
    const std::string& PrivateKey() const { return own.key; }  // signs what he asks of the server
    std::int64_t Score() const { return static_cast<std::int64_t>(score); }
    std::int64_t WeeklyScore() const;  // by how much it has grown in the last seven days
    std::int64_t Spheres() const { return static_cast<std::int64_t>(spheres); }
    std::int64_t WeeklySpheres() const;
    std::int64_t HardCurrency() const { return hardCurrency; }
    std::int64_t League() const { return static_cast<std::int64_t>(league); }
    int LeaguePlace() const { return static_cast<int>(leaguePlace); }
    std::int64_t RegisterDate() const { return static_cast<std::int64_t>(registerDate); }
    const std::string& SubscriptionId() const { return subscriptionId; }  // its product; empty: he has none
    bool HasSubscription() const { return !subscriptionId.empty(); }
    const std::string& ClanJoinToken() const { return clanJoinToken; }
    const std::optional<framework::ActiveBadge>& ActiveBadge() const { return activeBadge; }
    const std::map<std::string, PlayerBadge>& UnlockedBadges() const { return unlockedBadges; }
    const std::vector<remote::SocialNetworkData>& Networks() const { return networks; }

    void UpdateWeeklyScore(std::int64_t currentTimestamp);  // notes today's score; call it whenever that has changed
    void BeginRace(const std::string& next);  // a new season, or other services: the week's gain begins with 0
    void ResetSpheres();

    void DescribeState(engine::Archive& state);
    engine::Json GenerateGameData() const;  // what of it others see beside the common fields

protected:
    PlayerKey own;
    std::string nick, icon, country, token;
    foundation::PLong score, spheres;
    std::int64_t hardCurrency = 0;  // as the server was told last
    foundation::PLong league;
    foundation::PInt leaguePlace;
    foundation::PLong registerDate;  // Unix seconds
    std::string subscriptionId;      // the game saves it until the phone's store says otherwise
    std::string clanJoinToken;
    std::optional<framework::ActiveBadge> activeBadge;
    std::map<std::string, PlayerBadge> unlockedBadges;
    std::vector<remote::SocialNetworkData> networks;

private:
    struct Day {  // how much he had at its end
        foundation::PLong score, spheres;
    };
    void ResetWeeklyScore(std::int64_t day);
    void DescribeDays(engine::Archive& state, const char* key, foundation::PLong Day::*value);

    std::string race;                               // the services and their season, see BeginRace
    foundation::PLong firstDay = -1, lastDay = -1;  // their beginnings; -1: nothing was noted yet
    int day = 0;                                    // the place of the last one
    std::array<Day, DaysInWeek> days;               // the first day's first
};

}  // namespace framework
