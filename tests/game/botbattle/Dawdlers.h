#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace game {
class BotBattle;
class PlayerControllerAI;

// Finds computer players that waste a whole minute: a worker has no work although there is gold to dig, no squad is
// bought although the player could pay for one, or the full army stays at home. Also finds fighters that stand still
// for some seconds while an enemy is near.
class Dawdlers {
public:
    explicit Dawdlers(const BotBattle& battle) : battle(battle) {}

    void Look();                                                       // call this once a second
    const std::vector<std::string>& Faults() const { return faults; }  // such as "0: worker 7 has no work at 95 s"

private:
    static constexpr int longest = 60, longestInFight = 8;  // seconds after which idleness counts as a fault

    void Count(int side, const std::string& fault, bool isNow, int most = longest);

    const BotBattle& battle;
    std::map<std::string, int> seconds;
    std::vector<std::string> faults;
};

}  // namespace game
