#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/arena/PVPArenaSeasonState.h"
#include "game/common/Singleton.h"

namespace game {
class BattleRecord;
class BattleSettings;

// What the last battle in the arena has done to the ratings of both players.
class ArenaResult : public Singleton<ArenaResult> {
public:
    static constexpr const char* goingKey = "battle_going";  // in the save: a battle for cups has begun

    static void Begin(const BattleSettings& settings, BattleRecord& battle);  // notes who fights, and for what
    static framework::PVPArenaReport ReportOf(const BattleRecord& battle);
    void Annul(const std::string& battle, const char* why);  // it brings no cups after all; why: a text

    void Book(const BattleRecord& battle);  // tells the services, and remembers the battle
    void ApplyTo(const BattleSettings& settings, const BattleRecord& battle) const;  // for the result's screen

    engine::Event<> onAnnulled;  // the last battle, after its result was shown
    int ratingPlayerDelta = 0, ratingEnemyDelta = 0;
    bool isHandedOver = false;  // the same one has left again and again: that earns neither gold nor chests
};

}  // namespace game
