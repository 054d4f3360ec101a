#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/clans/badges/CoreBadge.h"

namespace framework {

// All badges that players, or clans, can have. Derived classes know which of them somebody has.
class BadgesStorage {
public:
    const std::deque<CoreBadge>& GameBadges() const { return gameBadges; }
    const CoreBadge* FindGameBadgeById(const std::string& id) const;  // none: there is no such badge
    engine::Event<> OnBadgesUpdate;

protected:
    ~BadgesStorage() = default;

    void AddGameBadges(const std::vector<BadgeConfigData>& badges);  // the first of an id stays
    void LoadLevelDataFromConfig(const BadgeParams& params);         // the server's numbers

private:
    const CoreBadge* OfLaterSeason(const std::string& id) const;

    mutable std::deque<CoreBadge> gameBadges;
};

}  // namespace framework
