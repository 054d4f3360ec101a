#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/clans/badges/CoreBadge.h"

namespace framework {

class BadgesStorage {
public:
    const std::deque<CoreBadge>& GameBadges() const { return gameBadges; }
    const CoreBadge* FindGameBadgeById(const std::string& id) const;
    virtual bool CanBeEarned(const CoreBadge& badge) const { return true; }
    engine::Event<> OnBadgesUpdate;

protected:
    ~BadgesStorage() = default;

    void AddGameBadges(const std::vector<BadgeConfigData>& badges);
    void LoadLevelDataFromConfig(const BadgeParams& params);

private:
    const CoreBadge* Known(const std::string& id) const;
    const CoreBadge* OfLaterSeason(const std::string& id) const;

    int seasons = 0;  // the number of seasons with a picture of their own

    mutable std::deque<CoreBadge> gameBadges;
};

}  // namespace framework
