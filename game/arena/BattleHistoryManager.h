#pragma once

#include <string>

#include "game/arena/BattleHistory.h"
#include "game/common/Singleton.h"

namespace game {

class BattleHistoryManager : public Singleton<BattleHistoryManager> {
public:
    static constexpr const char* FileName = "battlehistory.json";

    BattleHistoryManager();

    const BattleHistory& GetHistory() const { return history; }
    void AddNewBattle(BattleData battle);
    // Notes in the history that the battle didn't change the rating. Returns null if there was nothing to note.
    const BattleData* Annul(const std::string& name);

private:
    void LoadHistory();
    void SaveHistory() const;
    void KeepNewest();

    BattleHistory history;
};

}  // namespace game
