#pragma once

#include "tests/game/battlefield/Battlefield.h"

namespace game {

// Two players with 1,264 units in all on an open field, with fog, a minimap, damage numbers and stars for hits.
class Armies {
public:
    enum class Cards {
        Two,    // fighters and archers, without abilities
        All,    // all cards with fighting units
        Tamed,  // like All, without abilities
    };

    // isAllInSight: the camera sees both armies. Otherwise it only sees their middle, as on a phone.
    explicit Armies(bool isAllInSight, Cards cards = Cards::Two);

    Battlefield field;

    int Count(int side) const;
    bool IsOver() const { return Count(0) == 0 || Count(1) == 0; }
    void SendOn() const;  // sends units that have no target and stand still to the nearest enemy

private:
    void Deploy(int side, int block);

    const Cards cards;
};

}  // namespace game
