/*
 * Holds what the game server is told about the player at this device. The setters fill fields
 * inherited from the framework's LocalPlayer, and each replaces the old value, except that a
 * victory adds one to a running count. Nothing is sent or saved from here.
 */
#pragma once

#include <string>
#include <utility>

#include "framework/arena/gameserver/LocalPlayer.h"
#include "game/common/Singleton.h"

namespace game {

// The profile of the player at this device, for the game server.
class LocalPlayerRts : public framework::LocalPlayer, public Singleton<LocalPlayerRts> {
public:
    void ParseServerData(framework::PlayerKey next) { own = std::move(next); }
    void UpdateNick(std::string next) { nick = std::move(next); }
    void UpdateIcon(std::string next) { icon = std::move(next); }
    void UpdateCountry(std::string next) { country = std::move(next); }
    void UpdateScore(std::int64_t next) { score = next; }
    void CountVictory() { ++spheres; }  // counts a victory in the arena
    void UpdateHardCurrency(std::int64_t next) { hardCurrency = next; }
    void UpdateSubscriptionId(std::string productId) { subscriptionId = std::move(productId); }
    void UpdateRegisterDate(std::int64_t next) { registerDate = next; }
    void SetActiveBadge(framework::ActiveBadge badge) { activeBadge = std::move(badge); }
    // Replaces the whole map, so the caller must pass the earlier badges too, not just new ones.
    void SetUnlockedBadges(std::map<std::string, framework::PlayerBadge> badges) { unlockedBadges = std::move(badges); }
};

}  // namespace game
