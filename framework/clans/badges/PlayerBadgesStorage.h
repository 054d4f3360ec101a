#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "foundation/Operation.h"
#include "framework/arena/gameserver/LocalPlayer.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/badges/BadgesStorage.h"
#include "framework/clans/badges/PlayerBadgeSources.h"
#include "framework/clans/badges/PlayerBadgesCodeAdapter.h"

namespace framework {

class PlayerBadgesStorage : public ClanModule, public BadgesStorage {
public:
    PlayerBadgesStorage(ClanCore& core, const BadgeParams& params);
    ~PlayerBadgesStorage() override;

    std::string SaveKey() const override { return "plrbdgs"; }
    void DescribeState(engine::Archive& state) override;
    void OnGameConnected() override;
    void OnSecond(std::int64_t now) override;
    void OnUserInfo(const remote::PlayerMainInfo& info) override;
    bool GameConnected() const { return gameConnected; }
    engine::Event<> OnBadgesInitialized;

    // False for the badges of past and future arena seasons.
    bool CanBeEarned(const CoreBadge& badge) const override;
    const std::map<std::string, PlayerBadge>& BadgeList() const { return badgeList; }
    // Null if the player has no progress on this badge yet.
    const PlayerBadge* FindBadgeById(const std::string& id) const;
    void UpdateBadgeProgress(const std::string& id, double progress, bool isDeltaProgress);
    void ResetBadge(const std::string& id);
    foundation::Operation<> BuyBadge(std::string id);

    // the badge that the player wears beside his name
    const std::optional<ActiveBadge>& GetActiveBadge() const { return activeBadge; }
    bool CanSetActiveBadge() const;                         // true if the player has a subscription
    void SetActiveBadge(const std::string& id, int level);  // an empty id takes the badge off

    // Updates badges that grow by themselves, such as the one for the player's days in the game, and repeats reports
    // that were lost.
    void CheckBadges();
    void UnblockPeriodicCheck();
    // called once the store knows whether the player is a subscriber; until then his badge isn't taken off
    void ActivateSubscriptionCheck();

    framework::CoreBadges CoreBadges{*this};
    StoreAdditionalBadges StoreBadges{*this};
    WarehouseAdditionalBadges WarehouseBadges{*this};
    EventsAdditionalBadges EventsBadges{*this};
    PerksAdditionalBadges PerksBadges{*this};
    framework::PVPArenaBadges PVPArenaBadges{*this};

private:
    struct NotAppliedPlayerBadge {  // a level that the clans' service has not accepted yet
        void Describe(engine::Archive& archive) { archive("id", Id)("level", Level); }
        std::string Id;
        int Level = 0;
        bool IsOnItsWay = false;
    };

    void Changed();
    void Announce(const std::string& id, const PlayerBadge& badge);
    void CheckSubscription();
    foundation::Operation<> SendBadge(std::string id, int level);
    foundation::Operation<> RaiseLevel(std::string id, int before);

    const BadgeParams params;
    std::map<std::string, PlayerBadge> badgeList;
    std::optional<ActiveBadge> activeBadge;
    std::vector<NotAppliedPlayerBadge> notAppliedPlayerBadges;
    bool firstLaunchProcessed = false, gameConnected = false, periodicCheckBlocked = false;
    bool subscriptionCheckActivated = false;
    std::optional<std::string> oldSubscriptionId;
    std::int64_t nextCheck = 0;
    PlayerBadgesCodeAdapter codes{*this};
};

}  // namespace framework
