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

// Clans and their people, as all commands tell them.
namespace remote {

inline constexpr Service clans{.name = "clans", .own = "os app_version rev"};

enum class ClanRole { None, Member, Moderator, Administrator };  // None: asks to join
enum class UserStatus { InClan, Kicked, Left, NoClan, ClanDisbanded };
enum class PushType { Disabled, Enabled, OnlyAnswers };  // what of the chat reaches a player who is away

struct ClanUser {
    void Describe(engine::Archive& archive);

    std::string Id, ClanId;
    ClanRole Role = ClanRole::None;
    std::int64_t OnlineDate = 0, JoinDate = 0;  // Unix seconds
    double Score = 0;
    std::int64_t DonationCount = 0;  // that wait for him
    std::int64_t DonationsGiven = 0, DonationsRequested = 0;
    PushType PushesStatus = PushType::Disabled;
    std::int64_t BattleId = -1;  // in which he fights for his clan; -1: in none
    double BattleStartScore = 0, BattleScore = 0;
};

// A lasting bonus that a clan has learned.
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

// What its leader decides about a clan.
struct ClanProfile {
    void Describe(engine::Archive& archive);

    std::string Title, Description, Country;
    bool IsPublic = true;
    engine::Json Icon;
    double JoinRequirement = 0;  // a player's least score
};

// A clan without its people.
struct ClanFacts : ClanProfile {
    void Describe(engine::Archive& archive);
    bool IsRideHigherInTop() const { return OldPlace != 0 && WorldPlace != 0 && WorldPlace < OldPlace; }

    std::string Id, Tag;
    int Amount = 0, Capacity = 0;                               // members
    double Score = 0;                                           // of all members
    std::int64_t WorldPlace = 0, OldPlace = 0, LocalPlace = 0;  // among all clans, yesterday, in its country; 0: none
    std::int64_t CreateUtcDate = 0;
    int IsDeleted = 0;
    std::string Owner;  // a leader who was away and for whom another member leads; empty: the leader owns the clan
};

struct Clan : ClanFacts {
    void Describe(engine::Archive& archive);

    // Where one clan is looked at.
    std::optional<std::vector<ClanUser>> Users;  // those who ask to join among them
    std::optional<std::vector<GamePerk>> Perks;
};

// How a player stands to his clan.
struct ClanUserAnswer {
    void Describe(engine::Archive& archive);

    UserStatus status = UserStatus::NoClan;
    std::optional<ClanUser> user;
    std::string clanId, clanTitle, kickerId;  // of the clan that he has left, and who has sent him away or ended it
    engine::Json clanIcon;
};

}  // namespace remote
