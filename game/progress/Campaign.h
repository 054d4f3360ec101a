#pragma once

#include <cstdint>
#include <optional>

#include "game/common/Singleton.h"
#include "game/data/castles/CastleGraphData.h"

namespace game {

// The player's progress on the campaign map, and the time when the army can fight again.
class Campaign : public Singleton<Campaign> {
public:
    static const CastleGraphData& Map();  // the positions of the castles and the connections between them

    // True if the player can open the map: after reaching the highest league or buying the campaign.
    static bool IsOpen();
    static bool IsNew();  // true until the player has opened the map
    static void SetSeen();
    static bool IsComplete(int idCastle);
    static void SetComplete(int idCastle);
    // True for the first castle, and if a castle that leads to this one is conquered.
    static bool IsAvailable(int idCastle);
    static bool IsLast(int idCastle);  // true if the castle leads to no other
    static bool IsOver();              // true if there is no castle left to attack
    static void Fight(int idCastle);   // starts the battle; does nothing if the castle is unknown

    // The rewards of a castle. The player gets each of them once, either with the victory or with a button on the map.
    enum class Prize { Gold, Crystals, Cards, Chest };
    static bool HasTaken(int idCastle, Prize prize);
    static void SetTaken(int idCastle, Prize prize);

    // The army rests after a victory. Times are those of TimeModule::TotalTime.
    static std::int64_t RestEnds();
    static bool IsResting();

    void EndFight(int idCastle, bool isWin);
    // A victory that the map hasn't celebrated yet, even if it is from an earlier run of the game.
    static std::optional<int> VictoryToCelebrate();
    static void SetCelebrated();
    bool IsLastPVE = false;       // the last battle was in the campaign, so the menu shows the map again
    std::optional<int> location;  // the location that the map showed last
};

}  // namespace game
