#pragma once

#include <string>

#include "foundation/Block.h"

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
};

}  // namespace framework
