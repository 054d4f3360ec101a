/*
 * Holds what one alert about a player's badge has to show. The fields are const, so an alert that
 * is queued a second time shows the same badge.
 */
#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"
#include "framework/clans/data/BadgesConfig.h"

namespace framework {

class NewPlayerBadgeAlert : public Alert {
public:
    NewPlayerBadgeAlert(std::string badgeId, int badgeLevel, BadgeOffsetType badgeOffset, bool isNewBadge)
        : BadgeId(std::move(badgeId)), BadgeLevel(badgeLevel), BadgeOffset(badgeOffset), IsNewBadge(isNewBadge) {}
    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Badge; }
    std::string Template() const override { return "clans/NewBadge"; }

    const std::string BadgeId;
    // The level when the alert was made; the player's badge may have risen since.
    const int BadgeLevel;
    const BadgeOffsetType BadgeOffset;
    const bool IsNewBadge;  // false: the player already had this badge
};

}  // namespace framework
