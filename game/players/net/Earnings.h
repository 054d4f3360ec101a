#pragma once

#include <cstdint>
#include <map>

#include "engine/base/Allowance.h"

namespace game {
class PlayerController;

// Checks the gold that a player on another device reports. No more is accepted than his workers can have dug by now.
// The rest has to wait.
class Earnings {
public:
    explicit Earnings(PlayerController& player) : player(player) {}

    void Dig(int site, std::int64_t gold) { Tell(sites[site].told, sites[site].told + gold); }
    void BringHome(std::int64_t gold) { Tell(home, home + gold); }
    // Totals since the battle began, which make up for lost messages.
    void DugSoFar(int site, std::int64_t gold) { Tell(sites[site].told, gold); }
    void HomeSoFar(std::int64_t gold) { Tell(home, gold); }
    void Settle();  // accepts gold that had to wait; call it regularly

private:
    struct Site {
        std::int64_t told = 0;
        double stood = -100;  // real time at which the player's mine was last seen there
    };
    void Tell(std::int64_t& known, std::int64_t gold);
    void LookAround();
    void Believe(int number, const Site& site);
    float EachSecond() const;

    PlayerController& player;
    std::map<int, Site> sites;  // by the site's spawnId
    std::int64_t home = 0;
    engine::Allowance digging;
};

}  // namespace game
