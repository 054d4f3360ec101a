#pragma once

#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "framework/alerts/Alert.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The player's clan has reached another level of a badge.
class ClanBadgeAlert : public Alert {
public:
    ClanBadgeAlert(engine::Asset<engine::Sprite> badgeIcon, std::string description, bool isNewBadge)
        : BadgeIcon(std::move(badgeIcon)), Description(std::move(description)), IsNewBadge(isNewBadge) {}
    AlertKinds Kind() const override {
        return static_cast<AlertKinds>(static_cast<int>(AlertKinds::Default) | static_cast<int>(AlertKinds::Badge));
    }
    std::string Template() const override { return "clans/ClanBadge"; }

    const engine::Asset<engine::Sprite> BadgeIcon;
    const std::string Description;  // finished text
    const bool IsNewBadge;          // else somebody looks at it once more
};

}  // namespace framework
