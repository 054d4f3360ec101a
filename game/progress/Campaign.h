#pragma once

#include <cstdint>
#include <optional>

#include "game/common/Singleton.h"
#include "game/data/castles/CastleGraphData.h"

namespace game {

class Campaign : public Singleton<Campaign> {
public:
    static const CastleGraphData& Map();

    static bool IsOpen();
    static bool IsNew();
    static void SetSeen();
    static bool IsComplete(int idCastle);
    static void SetComplete(int idCastle);
    static bool IsAvailable(int idCastle);
    static bool IsLast(int idCastle);
    static bool IsOver();
    static void Fight(int idCastle);

    // The rewards of a castle. The player gets each of them once, either with the victory or with a button on the map.
    enum class Prize { Gold, Crystals, Cards, Chest };
    static bool HasTaken(int idCastle, Prize prize);
    static void SetTaken(int idCastle, Prize prize);

    // After a victory, the army rests until this time of TimeModule::TotalTime.
    static std::int64_t RestEnds();
    static bool IsResting();

    void EndFight(int idCastle, bool isWin);
    // The castle whose conquest the map hasn't celebrated yet, maybe from an earlier run of the game.
    static std::optional<int> VictoryToCelebrate();
    static void SetCelebrated();
    bool IsLastPVE = false;  // a battle of the campaign has just ended, so the menu shows the map again
    std::optional<int> location;
};

}  // namespace game
