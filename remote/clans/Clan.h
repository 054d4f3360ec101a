#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "remote/Service.h"

namespace engine {
class Archive;
}

namespace remote {

inline constexpr Service clans{.name = "clans", .own = "os app_version rev"};

enum class ClanRole { None, Member, Moderator, Administrator };  // None: not a member, or only asks to join
enum class UserStatus { InClan, Kicked, Left, NoClan, ClanDisbanded };
// Of which chat messages the player wants to be notified while he is away.
enum class PushType { Disabled, Enabled, OnlyAnswers };

struct ClanUser {
    void Describe(engine::Archive& archive);

    std::string Id, ClanId;
    ClanRole Role = ClanRole::None;
    std::int64_t OnlineDate = 0, JoinDate = 0;  // Unix seconds
    double Score = 0;
    std::int64_t DonationCount = 0;  // always 0: ClanCounters::donations has the number of gifts that wait for him
    std::int64_t DonationsGiven = 0, DonationsRequested = 0;
    PushType PushesStatus = PushType::Disabled;
    std::int64_t BattleId = -1;  // the clan battle in which he fights; -1: he is in none
    double BattleStartScore = 0, BattleScore = 0;
};

// A bonus that a clan has learned.
struct GamePerk {
    void Describe(engine::Archive& archive);
    bool operator==(const GamePerk&) const = default;

    std::int64_t id = 0;
    int level = 0;
};

struct ClanBadge {
    void Describe(engine::Archive& archive);
    bool Unlocked() const { return Level > 0; }

    std::string Id;
    int Level = 0;
};

// What a clan's leader can change. Moderators can only change Icon and JoinRequirement.
struct ClanProfile {
    void Describe(engine::Archive& archive);

    std::string Title, Description, Country;
    bool IsPublic = true;
    engine::Json Icon;
    double JoinRequirement = 0;  // the score that a player needs to join
};

// A clan's data without its members and perks.
struct ClanFacts : ClanProfile {
    void Describe(engine::Archive& archive);
    bool IsRideHigherInTop() const { return OldPlace != 0 && WorldPlace != 0 && WorldPlace < OldPlace; }

    std::string Id, Tag;
    int Amount = 0, Capacity = 0;
    double Score = 0;  // the sum of the members' scores in this season
    // The clan's rank in the world, its rank there on an earlier day, and its present rank in its country; 0: unknown.
    std::int64_t WorldPlace = 0, OldPlace = 0, LocalPlace = 0;
    std::int64_t CreateUtcDate = 0;
    int IsDeleted = 0;
    std::string Owner;  // the former leader if he was only away and still owns the clan; otherwise empty
};

struct Clan : ClanFacts {
    void Describe(engine::Archive& archive);

    // Users and Perks are only sent in the answer about a single clan.
    std::optional<std::vector<ClanUser>> Users;  // includes players who ask to join
    std::optional<std::vector<GamePerk>> Perks;
};

struct ClanUserAnswer {
    void Describe(engine::Archive& archive);

    UserStatus status = UserStatus::NoClan;
    std::optional<ClanUser> user;
    // The clan that he has left, and the player who has removed him or ended the clan.
    std::string clanId, clanTitle, kickerId;
    engine::Json clanIcon;
};

}  // namespace remote
