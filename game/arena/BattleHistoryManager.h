#pragma once

#include <string>

#include "game/arena/BattleHistory.h"
#include "game/common/Singleton.h"

namespace game {

// Keeps the last arena battles in a file beside the save.
class BattleHistoryManager : public Singleton<BattleHistoryManager> {
public:
    static constexpr const char* FileName = "battlehistory.json";

    BattleHistoryManager();  // loads the saved history

    const BattleHistory& GetHistory() const { return history; }
    void AddNewBattle(BattleData battle);  // also saves the history
    // Removes the battle's effect on the rating; returns null if it had none.
    const BattleData* Annul(const std::string& name);

private:
    void LoadHistory();
    void SaveHistory() const;
    void KeepNewest();

    BattleHistory history;
};

}  // namespace game
