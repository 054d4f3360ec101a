#pragma once

#include <map>

#include "game/players/net/Births.h"
#include "game/players/net/Earnings.h"
#include "game/players/net/PlayerActions.h"

namespace game {

// What is believed here of a side that is played at another device. Its owner hears what is not: so no refusal leaves
// the two with different battles.
class ReceivedSide {
public:
    explicit ReceivedSide(PlayerController& player) : Births(player), Earnings(player), player(player) {}
    virtual ~ReceivedSide() = default;

    // True: once, and it is paid.
    virtual bool MayBear(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) = 0;
    void Deny(int spawnId);  // unless it is shown here
    virtual void Compare(const actions::Own& own);

    game::Births Births;
    game::Earnings Earnings;

private:
    PlayerController& player;
    std::map<int, double> unnamed;  // by number: since when its owner does not name it any more
};

}  // namespace game
