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

class ArenaManager : public Singleton<ArenaManager>, public framework::IPVPArenaGameAdapter {
public:
    void Initialize();

    static const ArenaProgress& GetCurrentArena();  // the highest league that the player has ever reached

    // Returns the player's new rating. Against a clearly stronger player, a victory brings one point more, and a defeat
    // costs one point more.
    static int CalculateRating(bool isWin, int playerRating, int enemyRating);
    static int CreateRatingAIPlayer(int playerRating);

    // The first call for a league returns its first castle. Later, castles that were returned less often are more
    // likely.
    static const MetaCastle& GetArenaCastleConfigByWeights(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& GetRandomArenaCastleConfig(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& FindCastleConfigById(std::int64_t idMap);

    void StartBattle() override;
    static bool IsSearching();
    void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock onFail) override;
    void OpenBattleHistoryScreen() override;

private:
    static void Introduce(PlayerData& mine);

    std::vector<engine::Subscription> subscriptions;
};

}  // namespace game
