#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "framework/arena/IPVPArenaGameAdapter.h"
#include "game/common/Singleton.h"

namespace game {
class ArenaProgress;
class MetaCastle;
class PlayerData;

// The game's part of the arena: it chooses opponents and castles, and calculates ratings.
class ArenaManager : public Singleton<ArenaManager>, public framework::IPVPArenaGameAdapter {
public:
    void Initialize();  // call it when the configuration and the save are loaded

    static const ArenaProgress& GetCurrentArena();  // the highest league that the player has reached

    // Returns the player's rating after a battle. A victory over a stronger player brings more; a defeat by one costs
    // more.
    static int CalculateRating(bool isWin, int playerRating, int enemyRating);
    static int CreateRatingAIPlayer(int playerRating);  // for a computer opponent; similar to the player's rating

    // Chooses a castle for a battle in this league. The first in the list is the newest and is chosen first. After
    // that, castles that weren't played for a while are more likely.
    static const MetaCastle& GetArenaCastleConfigByWeights(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& GetRandomArenaCastleConfig(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& FindCastleConfigById(std::int64_t idMap);  // throws if the arena has no such castle

    void StartBattle() override;  // starts the search for an opponent
    static bool IsSearching();    // true while the search screen is shown, which covers everything else
    void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock onFail) override;
    void OpenBattleHistoryScreen() override;

private:
    static void Introduce(PlayerData& mine);

    std::vector<engine::Subscription> subscriptions;
};

}  // namespace game
