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

// The game's side of the arena: who meets whom where, and what it does to their ratings.
class ArenaManager : public Singleton<ArenaManager>, public framework::IPVPArenaGameAdapter {
public:
    void Initialize();  // once the game's configuration and its save are loaded

    static const ArenaProgress& GetCurrentArena();  // the highest that he has reached

    // What a battle makes of a rating. Who beats a stronger one wins more, and loses more to him.
    static int CalculateRating(bool isWin, int playerRating, int enemyRating);
    static int CreateRatingAIPlayer(int playerRating);  // of a computer that is about as good

    // The castle of a battle in that league. The first is the newest: it comes first, then those not seen for long.
    static const MetaCastle& GetArenaCastleConfigByWeights(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& GetRandomArenaCastleConfig(const ArenaProgress& league = GetCurrentArena());
    static const MetaCastle& FindCastleConfigById(std::int64_t idMap);  // throws when the arena has no such castle

    void StartBattle() override;  // looks for an opponent
    static bool IsSearching();    // meanwhile nothing else is seen
    void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock onFail) override;
    void OpenBattleHistoryScreen() override;

private:
    static void Introduce(PlayerData& mine);

    std::vector<engine::Subscription> ears;
};

}  // namespace game
