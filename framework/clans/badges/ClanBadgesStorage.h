#pragma once

#include <string>
#include <vector>

#include "framework/clans/Clan.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/badges/BadgesStorage.h"

namespace framework {

// The badges that the service has awarded to the player's clan. New levels are announced while the clans' window is
// open.
class ClanBadgesStorage : public ClanModule, public BadgesStorage {
public:
    explicit ClanBadgesStorage(ClanCore& core) : ClanModule(core) {}

    std::string SaveKey() const override { return "clnbdgs"; }
    void DescribeState(engine::Archive& state) override;
    void OnGameConnected() override;

    std::vector<remote::ClanBadge> BadgeList() const;
    void UpdateBadges();

private:
    struct ShowedBadgeAlertData {
        void Describe(engine::Archive& archive) { archive("id", Id)("level", Level); }

        std::string Id;
        int Level = 0;
    };
    std::vector<remote::ClanBadge> SaveNewBadges(const std::vector<remote::ClanBadge>& badges, const std::string& id);

    std::string clanId;  // the clan whose badges are in `showed`
    // levels that the player needn't be told about any more
    std::vector<ShowedBadgeAlertData> showed;
};

}  // namespace framework
