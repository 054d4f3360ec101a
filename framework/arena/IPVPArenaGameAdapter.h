#pragma once

#include <string>

#include "foundation/Block.h"

namespace framework {

// What the arena asks of the game.
class IPVPArenaGameAdapter {
public:
    virtual ~IPVPArenaGameAdapter() = default;
    virtual void StartBattle() = 0;
    virtual void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock onFail) = 0;  // for victories
    virtual void OpenBattleHistoryScreen() = 0;
    virtual std::string GetLeagueName(int league) const { return {}; }  // empty: it has no name of its own
};

}  // namespace framework
