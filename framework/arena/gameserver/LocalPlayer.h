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
#include "remote/gameserver/Player.h"

namespace framework {

// The badge that others see beside a player's name.
struct ActiveBadge {
    void Describe(engine::Archive& archive) { archive("id", Id)("level", Level); }

    std::string Id;
    int Level = 0;
};

struct PlayerBadge {
    void Describe(engine::Archive& archive) { archive("tp", Type)("lvl", Level)("crrntprgrss", CurrentProgressValue); }

    int Type = 0, Level = 0;
    double CurrentProgressValue = 0;
};

// The local player's data for the game's server. The game derives its own class, which fills it.
class LocalPlayer {
public:
    static constexpr int DaysInWeek = 7;

    const std::string& Id() const { return own.id; }  // empty until the server has given him one
    const std::string& Nick() const { return nick; }
    const std::string& Icon() const { return icon; }  // framework::Icon as text
    const std::string& Country() const { return country; }
    const std::string& Token() const { return token; }         // only in older saves: where to send notifications
    const std::string& PrivateKey() const { return own.key; }  // signs the player's requests to the server
    std::int64_t Score() const { return static_cast<std::int64_t>(score); }
    std::int64_t WeeklyScore() const;  // how much the score has grown from the first to the last day in `days`
    std::int64_t Spheres() const { return static_cast<std::int64_t>(spheres); }
    std::int64_t WeeklySpheres() const;
    std::int64_t HardCurrency() const { return hardCurrency; }
    std::int64_t League() const { return static_cast<std::int64_t>(league); }
    int LeaguePlace() const { return static_cast<int>(leaguePlace); }
    std::int64_t RegisterDate() const { return static_cast<std::int64_t>(registerDate); }
    const std::string& SubscriptionId() const { return subscriptionId; }
    bool HasSubscription() const { return !subscriptionId.empty(); }
    const std::string& ClanJoinToken() const { return clanJoinToken; }
    const std::optional<framework::ActiveBadge>& ActiveBadge() const { return activeBadge; }
    const std::map<std::string, PlayerBadge>& UnlockedBadges() const { return unlockedBadges; }
    const std::vector<remote::SocialNetworkData>& Networks() const { return networks; }

    // stores today's score; call it whenever the score has changed
    void UpdateWeeklyScore(std::int64_t currentTimestamp);
    // next: identifies the services and their season. When it changes, WeeklyScore starts again at 0.
    void SetSeason(const std::string& next);
    void ResetSpheres();

    void DescribeState(engine::Archive& state);
    engine::Json GenerateGameData() const;  // the content of remote::ServerPlayer::Data

protected:
    PlayerKey own;
    std::string nick, icon, country, token;
    foundation::PLong score, spheres;
    std::int64_t hardCurrency = 0;  // at the last report to the server
    foundation::PLong league;
    foundation::PInt leaguePlace;
    foundation::PLong registerDate;  // Unix seconds
    std::string subscriptionId;
    std::string clanJoinToken;
    std::optional<framework::ActiveBadge> activeBadge;
    std::map<std::string, PlayerBadge> unlockedBadges;
    std::vector<remote::SocialNetworkData> networks;

private:
    struct Day {  // the player's last values on a day
        foundation::PLong score, spheres;
    };
    void ResetWeeklyScore(std::int64_t day);
    void DescribeDays(engine::Archive& state, const char* key, foundation::PLong Day::*value);

    std::string season;
    // the first and the last day in `days`, as Unix times; -1 if nothing has been stored yet
    foundation::PLong firstDay = -1, lastDay = -1;
    int day = 0;                       // the index of the last day in `days`
    std::array<Day, DaysInWeek> days;  // the oldest day first
};

}  // namespace framework
