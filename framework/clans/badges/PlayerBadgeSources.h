/*
 * Gives the rest of the game named methods for moving badge progress, grouped by the part of the
 * game that calls them. The groups are members of PlayerBadgesStorage and keep no progress
 * themselves; they only translate a call into a badge id, a number and the choice between adding
 * and setting. That choice matters to callers: a setter may be repeated, whereas a method that
 * adds counts each call.
 */
#pragma once

#include <cstdint>
#include <memory>

#include "framework/arena/IPVPArenaBadges.h"

namespace framework {
class PlayerBadgesStorage;

// Each derived class counts the player's progress towards one group of badges.
class BaseAdditionalBadges {
public:
    // Must do no more than keep the reference: PlayerBadgesStorage passes itself here while its
    // own later members don't exist yet.
    explicit BaseAdditionalBadges(PlayerBadgesStorage& storage) : storage(storage) {}

protected:
    // Adds to the player's progress: 3 on top of 5 gives 8.
    void Add(const char* id, std::int64_t progress) const;
    // Replaces the progress: 3 after 5 gives 3, though a level already reached stays.
    void Set(const char* id, std::int64_t progress) const;

    PlayerBadgesStorage& storage;
};

class CoreBadges : public BaseAdditionalBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    // The ids are the keys of the player's badge list and go to the clans' service, so a changed
    // id would no longer match existing progress.
    static constexpr const char *LifeTimeKey = "player_life_time", *TotalMessagesKey = "player_total_messages";
    static constexpr const char *BecameModeratorKey = "player_became_moderator",
                                *ClanCreatedKey = "player_clan_created";

    void CheckProgress() const;
    void UpdateLifeTimeBadgeProgress() const;
    void UpdateTotalMessagesBadgeProgress() const { Add(TotalMessagesKey, 1); }
    // Sets instead of adding, as CheckProgress repeats this call for as long as the player is a
    // moderator.
    void UpdateBecameModeratorBadgeProgress() const { Set(BecameModeratorKey, 1); }
    void UpdateClanCreatedBadgeProgress() const { Set(ClanCreatedKey, 1); }
};

class StoreAdditionalBadges : public BaseAdditionalBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    static constexpr const char* SubscriptionBadgeKey = "player_subscription_badge";

    // With false the badge is removed altogether, and taken off if the player wears it.
    void UpdateSubscriptionBadgeProgress(bool activeSub) const;
};

class WarehouseAdditionalBadges : public BaseAdditionalBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    static constexpr const char* WarehouseResourceRequestKey = "player_warehouse_resource_request";
    static constexpr const char* WarehouseResourceRequestAnswerKey = "player_warehouse_resource_request_answer";

    void UpdateRequestBadgeProgress(std::int64_t progress) const { Add(WarehouseResourceRequestKey, progress); }
    void UpdateRequestAnswerBadgeProgress(std::int64_t progress) const {
        Add(WarehouseResourceRequestAnswerKey, progress);
    }
};

class EventsAdditionalBadges : public BaseAdditionalBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    static constexpr const char *EventsTopKey = "player_events_top_1", *EventsEnterKey = "player_events_enter";

    // Expects a total, while IncrementEventTopProgress adds one; passing a gain here would
    // overwrite earlier results.
    void UpdateEventTopProgress(std::int64_t progress) const { Set(EventsTopKey, progress); }
    void IncrementEventTopProgress() const { Add(EventsTopKey, 1); }
    void UpdateEventsEnterProgress(std::int64_t progress) const { Set(EventsEnterKey, progress); }
    void IncrementEventsEnterProgress() const { Add(EventsEnterKey, 1); }
};

class PerksAdditionalBadges : public BaseAdditionalBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    static constexpr const char* PerksXpGainKey = "player_perks_xp_gain";

    // Counts a clan member's arena victories (spheres) from before the game had badges.
    void ProcessFirstLaunch() const;
    // Expects the gain since the last call, not the total.
    void UpdatePerksXpGainProgress(std::int64_t progress) const { Add(PerksXpGainKey, progress); }
};

class PVPArenaBadges : public BaseAdditionalBadges, public IPVPArenaBadges {
public:
    using BaseAdditionalBadges::BaseAdditionalBadges;
    // SeasonBadgeTemplate is a prefix to which the season's number is appended; CanBeEarned
    // recognises season badges by it.
    static constexpr const char *SeasonBadgeTemplate = "arena_season_", *TopLeagueBadgeKey = "arena_top_league";

    std::string OfThisSeason() const;  // the badge's id; empty: the season isn't known yet
    void UpdatePVPArenaSeasonProgress(int season) override;
    void UpdatePVPArenaTopLeagueProgress() override { Set(TopLeagueBadgeKey, 1); }
    bool TopLeagueBadgeUnlocked() const override;
    std::shared_ptr<const engine::Sprite> TopLeagueBadgeIcon() const override;
};

}  // namespace framework
