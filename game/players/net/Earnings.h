#pragma once

#include <cstdint>
#include <map>

#include "engine/base/Allowance.h"

namespace game {
class PlayerController;

// What a player tells of the gold that he digs on another device. He is believed as much as his workers can have dug,
// and he brings home no more than that. The rest waits until they can.
class Earnings {
public:
    explicit Earnings(PlayerController& player) : player(player) {}

    void Dig(int site, std::int64_t gold) { Tell(sites[site].told, sites[site].told + gold); }
    void BringHome(std::int64_t gold) { Tell(home, home + gold); }
    // All since the battle began: so what was lost on its way is made good.
    void DugSoFar(int site, std::int64_t gold) { Tell(sites[site].told, gold); }
    void HomeSoFar(std::int64_t gold) { Tell(home, gold); }
    void Settle();  // now and then: what had to wait

private:
    struct Site {
        std::int64_t told = 0;  // that he has dug there
        double stood = -100;    // real time; when his mine was seen there last
    };
    void Tell(std::int64_t& known, std::int64_t gold);
    void LookAround();
    void Believe(int number, const Site& site);
    float EachSecond() const;

    PlayerController& player;
    std::map<int, Site> sites;  // by number
    std::int64_t home = 0;
    engine::Allowance digging;
};

}  // namespace game
