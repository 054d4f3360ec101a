#pragma once

#include <memory>
#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace engine {
struct Sprite;
}

namespace framework {

class BadgeAlert : public Alert {
public:
    BadgeAlert(std::shared_ptr<const engine::Sprite> badgeIcon, std::string description, bool newAward)
        : BadgeIcon(std::move(badgeIcon)), Description(std::move(description)), NewAward(newAward) {}
    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Badge; }
    std::string Template() const override { return "clans/AboutBadge"; }

    const std::shared_ptr<const engine::Sprite> BadgeIcon;  // null if the game has no picture for this level
    const std::string Description;
    const bool NewAward;  // true: the badge was just awarded; false: the player has tapped a badge in a list or chat
};

class PlayerBadgeAlert : public BadgeAlert {
public:
    using BadgeAlert::BadgeAlert;
};

class ClanBadgeAlert : public BadgeAlert {
public:
    using BadgeAlert::BadgeAlert;
};

}  // namespace framework
