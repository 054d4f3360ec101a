#pragma once

#include "tests/game/battlefield/Battlefield.h"

namespace game {

// 1,264 units of two players on an open field, with all that a battle shows of its blows.
class Armies {
public:
    explicit Armies(bool isAllInSight);  // else only their middle, as on a phone

    Battlefield field;

    int Count(int side) const;
    bool IsOver() const { return Count(0) == 0 || Count(1) == 0; }
    void SendOn() const;  // who sees nobody goes where the nearest enemy is

private:
    void Deploy(int side, int block);
};

}  // namespace game
