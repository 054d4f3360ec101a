#pragma once

#include "engine/base/Json.h"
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

    void Subscribe();
    bool RequiresRestart(const BonusCode&) override { return false; }
    BonusData ApplyCode(const BonusCode& code) override;

private:
    void ApplyReplaceData(const engine::Json& data);

    PlayerBadgesStorage& storage;
    engine::Json cacheBonusData;  // it came before the badges did
};

}  // namespace framework
