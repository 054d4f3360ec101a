#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/arena/PVPArenaSeasonState.h"
#include "game/common/Singleton.h"

namespace game {
class BattleRecord;
class BattleSettings;

// Books arena battles: the new ratings, the report to the services and the history. The fields are about the battle
// that was booked last.
class ArenaResult : public Singleton<ArenaResult> {
public:
    // Key in the save: true from the beginning of a battle for cups until it is booked or another battle begins.
    static constexpr const char* goingKey = "battle_going";

    static void Begin(const BattleSettings& settings, BattleRecord& battle);
    static framework::PVPArenaReport ReportOf(const BattleRecord& battle);
    // Removes the battle's effect on the rating, and tells the player the reason: the text with the key `why`.
    void Annul(const std::string& battle, const char* why);

    void Book(const BattleRecord& battle);
    // Sets the new ratings, for the screen with the result.
    void ApplyTo(const BattleSettings& settings, const BattleRecord& battle) const;

    engine::Event<> onAnnulled;  // raised if the last battle is annulled, because its result may still be shown
    int ratingPlayerDelta = 0, ratingEnemyDelta = 0;
    // True: the victory brings no prizes, because the opponent has left and the player has beaten him too often today.
    bool isWithoutPrizes = false;
};

}  // namespace game
