#pragma once

#include <cstdint>
#include <optional>

#include "game/common/Singleton.h"
#include "game/data/castles/CastleGraphData.h"

namespace game {

// How far the player has come on the map of castles, and when his army can set out again.
class Campaign : public Singleton<Campaign> {
public:
    static const CastleGraphData& Map();  // where its castles lie, and where ways lead

    static bool IsOpen();  // its map, to those who have reached the highest league, or bought it
    static bool IsComplete(int idCastle);
    static void Pass(int idCastle);
    static bool IsAvailable(int idCastle);  // the way begins there, or a castle that leads to it is passed
    static bool IsLast(int idCastle);       // no way leads on
    static bool IsOver();                   // there is no castle left to set out for
    static void Fight(int idCastle);        // nothing for an unknown one

    // What a castle brings, once each: the victory gives it, else a button on the map.
    enum class Prize { Gold, Crystals, Cards, Chest };
    static bool HasTaken(int idCastle, Prize prize);
    static void SetTaken(int idCastle, Prize prize);

    // After a victory the army rests, by TimeModule::TotalTime.
    static std::int64_t OpensAt();
    static bool IsResting();

    void EndFight(int idCastle, bool isWin);
    static std::optional<int> Victory();  // that the map has not celebrated yet, be it of an earlier start
    static void HasCelebrated();
    bool IsLastPVE = false;       // he comes from there: the menu shows him the map again
    std::optional<int> location;  // that the map showed last
};

}  // namespace game
