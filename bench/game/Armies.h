#pragma once

#include "tests/game/battlefield/Battlefield.h"

namespace game {

// 1,264 units of two players on an open field, with fog, a small map, and all that a battle shows of its blows.
class Armies {
public:
    enum class Cards {
        Two,    // fighters and archers, without abilities
        All,    // of each as many
        Tamed,  // the same, without abilities
    };

    explicit Armies(bool isAllInSight,
                    Cards cards = Cards::Two);  // all in sight; else only their middle, as on a phone

    Battlefield field;

    int Count(int side) const;
    bool IsOver() const { return Count(0) == 0 || Count(1) == 0; }
    void SendOn() const;  // who sees nobody goes where the nearest enemy is

private:
    void Deploy(int side, int block);

    const Cards cards;
};

}  // namespace game
