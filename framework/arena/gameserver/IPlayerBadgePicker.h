#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/arena/gameserver/LocalPlayer.h"

namespace framework {
class IPlayerProfile;

// Lets the player choose the badge beside his name.
class IPlayerBadgePicker : public engine::Component {
public:
    virtual void Initiate(const IPlayerProfile& profile) = 0;
    virtual int BadgesCount() const = 0;
    virtual bool CanSetActiveBadge() const = 0;
    virtual std::optional<ActiveBadge> Selected() const = 0;  // empty if the player hasn't chosen another badge
    virtual void SetActiveBadge(const ActiveBadge& badge) = 0;

    engine::Event<> OnBadgeSelected;
};

}  // namespace framework
