/*
 * Keeps one player's server record together with the game data unpacked from it, and answers the
 * getters of IPlayerProfile from these copies without any request. Two states are tracked apart:
 * whether a record has been applied, and whether the last answer is recent enough. So a profile
 * can be fresh and still unknown, when the server answered without a record for its id.
 */
#pragma once

#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/arena/gameserver/PlayersManager.h"
#include "remote/gameserver/Player.h"

namespace framework {

// A player's profile, as the game's server has last sent it.
class PlayerProfile : public IPlayerProfile {
public:
    static constexpr std::int64_t ValidTime = 600;  // seconds for which the data counts as fresh

    explicit PlayerProfile(std::string id = {}) : id(std::move(id)) {}

    // Tests the id inside the record, not the one from the constructor, which is set even for an
    // unknown player.
    bool IsKnown() const { return !player.Id.empty(); }
    // The limit is inclusive: after an answer at 1000 the profile is valid at 1600 and stale at
    // 1601.
    bool IsValid(std::int64_t actualTime) const { return isValid && actualTime - lastSyncTime <= ValidTime; }
    void Apply(const remote::ServerPlayer& record, std::int64_t currentTime);  // ignores records of other players
    // The record and game data stay, so the getters go on returning the old values.
    void Invalidate() { isValid = false; }
    // The profile counts as fresh again, even if the server doesn't know the player.
    void NoteAnswer(std::int64_t currentTime);

    const std::string& Id() const override { return id; }
    bool IsLocal() const override { return false; }
    std::string Nickname() const override { return player.Nick; }
    std::int64_t RegisterDate() const override { return player.RegisterDate > 0 ? player.RegisterDate : -1; }
    double Score() const override { return player.Score; }
    double WeeklyScore() const override { return data.WeeklyScore; }
    std::string Country() const override { return player.Country; }
    std::int64_t League() const override { return player.League; }
    std::shared_ptr<const framework::Icon> Icon() const override;
    bool HasSubscription() const override { return !data.SubscriptionId.empty(); }
    std::string SubscriptionId() const override { return data.SubscriptionId; }
    // The cast drops the fraction, so a score of 12.9 gives 12.
    std::int64_t Spheres() const override { return static_cast<std::int64_t>(player.Score); }
    std::int64_t WeeklySpheres() const override { return data.WeeklySpheres; }
    std::string ClanJoinToken() const override { return data.ClanJoinToken; }
    const std::optional<framework::ActiveBadge>& ActiveBadge() const override { return data.ActiveBadge; }
    const std::map<std::string, PlayerBadge>& UnlockedBadges() const override { return data.UnlockedBadges; }

private:
    std::string id;
    remote::ServerPlayer player;
    PlayerGameData data;
    std::shared_ptr<framework::Icon> icon;
    bool isValid = false;
    std::int64_t lastSyncTime = 0;
};

}  // namespace framework
