#pragma once

#include "framework/backend/codes/BonusData.h"

namespace framework {
class PlayerBadgesStorage;

// Lets a bonus code give badges: {"core": {"replace": {"badge_list": [{"id": "player_smile", "progress": 1}]}}}
class PlayerBadgesCodeAdapter : public ICodesAdapter {
public:
    explicit PlayerBadgesCodeAdapter(PlayerBadgesStorage& storage);
    ~PlayerBadgesCodeAdapter() override;
    PlayerBadgesCodeAdapter(const PlayerBadgesCodeAdapter&) = delete;
    PlayerBadgesCodeAdapter& operator=(const PlayerBadgesCodeAdapter&) = delete;

    void Subscribe();  // called once the badges are loaded; codes that are applied before give no badges
    bool RequiresRestart(const BonusCode&) override { return false; }
    BonusData ApplyCode(const BonusCode& code) override;

private:
    PlayerBadgesStorage& storage;
};

}  // namespace framework
