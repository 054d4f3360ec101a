#pragma once

#include <map>

#include "game/players/net/Births.h"
#include "game/players/net/Earnings.h"
#include "game/players/net/PlayerActions.h"

namespace game {

// Decides what this device accepts from a side that is played on another device. The other device is told what was not
// accepted, so that both don't end up with different battles.
class ReceivedSide {
public:
    explicit ReceivedSide(PlayerController& player) : Births(player), Earnings(player), player(player) {}
    virtual ~ReceivedSide() = default;

    // Returns true if the object may be created. If the side has to pay for it, the price is then taken.
    virtual bool MayCreate(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) = 0;
    void Deny(int spawnId);  // tells the owner that this device doesn't have the object; does nothing if it has it
    virtual void Compare(const actions::Own& own);

    game::Births Births;
    game::Earnings Earnings;

private:
    PlayerController& player;
    std::map<int, double> unnamed;  // by spawnId: since when the owner no longer lists the object
};

}  // namespace game
