#pragma once

#include <memory>

#include "engine/base/Referable.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Keeps the badges that players earn in the arena. Whoever keeps badges hands himself to the PVPArenaFeature.
class IPVPArenaBadges : public engine::Referable {
public:
    virtual void UpdatePVPArenaSeasonProgress(int season) = 0;  // of a season that has ended well
    virtual void UpdatePVPArenaTopLeagueProgress() = 0;
    virtual bool TopLeagueBadgeUnlocked() const = 0;
    virtual std::shared_ptr<const engine::Sprite> TopLeagueBadgeIcon() const = 0;
};

}  // namespace framework
