#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/arena/gameserver/LocalPlayer.h"

namespace framework {
class IPlayerProfile;

// On the page where a player changes his looks: the badge beside his name. Whoever keeps badges brings it.
class IPlayerBadgePicker : public engine::Component {
public:
    virtual void Initiate(const IPlayerProfile& profile) = 0;
    virtual int BadgesCount() const = 0;                      // that he could choose from
    virtual bool CanSetActiveBadge() const = 0;               // else he sees why not
    virtual std::optional<ActiveBadge> Selected() const = 0;  // none: he has not chosen another one
    virtual void SetActiveBadge(const ActiveBadge& badge) = 0;

    engine::Event<> OnBadgeSelected;
};

}  // namespace framework
