#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/core/BattlePassReward.h"

namespace framework {

// What the framework asks of the game.
class IGameAdapter {
public:
    virtual ~IGameAdapter() = default;
    virtual std::string PlayerId() const = 0;  // on the game's server; empty until the player is known there
    virtual std::string ConfigVersion() const { return {}; }  // of the rules that it plays by
    virtual std::string Nickname() const { return {}; }       // empty until the player has chosen one
    // The player's public profile. The icon is framework::Icon as text.
    virtual void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                                foundation::Block<> onSuccess, foundation::FailBlock onFail) {
        onFail(-1, {});
    }
    virtual void GiveRateReward(double rewardCount) {}  // for rating the game; nothing where it gives none
    virtual void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail) = 0;

    // The pass of the season: what its stages give, and who sells it.
    virtual BattlePassRewardType CanTakeBattlePassReward(int battlePassId, const BattlePassLevelInfo& levelInfo) const {
        return BattlePassRewardType::NoneOrTaken;
    }
    virtual void TakeBattlePassReward(int battlePassId, const BattlePassRewardInfo& rewardInfo) {}
    virtual std::string TakeBattlePassViewAsset(int type, int id) const { return {}; }        // its picture, and
    virtual std::string TakeBattlePassLocalizationKey(int type, int id) const { return {}; }  // name; empty: as usual
    virtual void PurchaseBattlePass(int battlePassId, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
        onFail(-1, {});
    }
};

}  // namespace framework
