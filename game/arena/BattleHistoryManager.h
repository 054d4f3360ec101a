#pragma once

#include <string>

#include "game/arena/BattleHistory.h"
#include "game/common/Singleton.h"

namespace game {

// Keeps the last battles in the arena, in a file beside the save.
class BattleHistoryManager : public Singleton<BattleHistoryManager> {
public:
    static constexpr const char* FileName = "battlehistory.json";

    BattleHistoryManager();  // with what earlier runs have left

    const BattleHistory& GetHistory() const { return history; }
    void AddNewBattle(BattleData battle);              // and saves
    const BattleData* Annul(const std::string& name);  // it has changed no rating after all; none: nor had it before

private:
    void LoadHistory();
    void SaveHistory() const;
    void KeepNewest();

    BattleHistory history;
};

}  // namespace game
