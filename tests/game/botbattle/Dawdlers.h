#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace game {
class BotBattle;
class PlayerControllerAI;

// Finds computers that waste a minute of their battle: a worker without work beside gold that they know, gold in the
// purse while their castle would feed another squad, or a full army that stays at home. And fighters who look on for
// some seconds while an enemy is near.
class Dawdlers {
public:
    explicit Dawdlers(const BotBattle& battle) : battle(battle) {}

    void Look();                                                       // once a second
    const std::vector<std::string>& Faults() const { return faults; }  // such as "0 at 95 s: a worker has no work"

private:
    static constexpr int longest = 60, longestInFight = 8;  // seconds

    void Count(int side, const std::string& fault, bool isNow, int most = longest);

    const BotBattle& battle;
    std::map<std::string, int> seconds;  // for how long, by fault
    std::vector<std::string> faults;
};

}  // namespace game
