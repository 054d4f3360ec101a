#pragma once

#include <memory>

#include "engine/base/Referable.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Stores the badges that the player earns in the arena. PVPArenaFeature::Badges refers to it.
class IPVPArenaBadges : public engine::Referable {
public:
    // Gives the player the badge of that season.
    virtual void UpdatePVPArenaSeasonProgress(int season) = 0;
    virtual void UpdatePVPArenaTopLeagueProgress() = 0;
    virtual bool TopLeagueBadgeUnlocked() const = 0;
    virtual std::shared_ptr<const engine::Sprite> TopLeagueBadgeIcon() const = 0;
};

}  // namespace framework
