#pragma once

#include <set>
#include <string>

#include "engine/core/Task.h"
#include "game/battle/BattleRecord.h"
#include "game/common/Singleton.h"

namespace framework {
struct Delivery;
}

namespace game {

// Books each battle once, in the castle for which it was fought: cups, gold, chests, quests, lessons and the campaign.
// All of it is saved before the player sees the result, so whoever closes the game there has lost nothing.
class BattleBooks : public Singleton<BattleBooks> {
public:
    void BookEnded();  // the battle whose result the player sees now
    void BookOpen();  // in the menu: whatever isn't booked yet, because the game was closed or another castle was taken

private:
    bool Receive(const framework::Delivery& delivery);
    void Book(const BattleRecord& battle, const BattleDefinition& definition) const;
    static void HandOut();
    static engine::Task<> AskServices(BattleRecord battle);

    std::set<std::string> asked;  // names of battles
};

}  // namespace game
