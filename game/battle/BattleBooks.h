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

// Gives the player what each battle has brought, exactly once. This happens before he sees the result, because he may
// close the game then.
class BattleBooks : public Singleton<BattleBooks> {
public:
    void BookEnded();
    // Called in the menu. Books battles that aren't booked yet, for example because the game was closed.
    void BookOpen();

private:
    bool Receive(const framework::Delivery& delivery);
    void Book(const BattleRecord& battle, const BattleDefinition& definition) const;
    static void HandOut();
    static engine::Task<> AskServices(BattleRecord battle);

    std::set<std::string> askedAbout;
};

}  // namespace game
