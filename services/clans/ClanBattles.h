#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "remote/clans/ClanBattles.h"
#include "services/Table.h"

namespace services {
class Clans;
struct Player;

// Every weekend each clan fights against five that are about as big. What its members win in the arena meanwhile are
// its points.
class ClanBattles {
public:
    explicit ClanBattles(Clans& clans);
    void Describe(engine::Archive& archive);

    remote::BattleInfo Info(const remote::GetBattleInfo& ask);
    remote::BattleTopUsers Best(const remote::GetBattleTopUsers& ask);
    remote::Flag<"success"> Reward(const remote::GrabBattleReward& ask);

    void Begin();                                   // the one that must have begun by now
    void Enter(Player& player, int won = 0);        // he is a member; won: what he has just added to his score
    void Count(Player& player, int won);            // for his clan
    void Leave(const std::string& clanId);          // it is no more
    std::int64_t NextBegin() const;                 // Unix seconds
    std::vector<std::int64_t> LastBorders() const;  // just before the last one, and its end
    bool IsOn(std::int64_t battle) const;           // a battle that has begun, and has not ended yet
    double PointsOf(std::int64_t battle);           // of all clans there

private:
    struct Standing {
        void Describe(engine::Archive& row) {
            row("place", number)("battle_id", battle)("id", clanId)("score", score)("time_upd", updated);
        }
        std::int64_t number = 0, battle = 0, updated = 0;
        std::string clanId;
        double score = 0;
    };

    std::int64_t Weekend(std::int64_t time) const { return (time - firstStart) / every; }
    std::int64_t StartOf(std::int64_t battle) const {
        constexpr std::int64_t last = 1'000'000;  // anybody may ask for any number
        return firstStart + std::clamp<std::int64_t>(battle / battlesEach, 0, last) * every;
    }

    static constexpr std::int64_t battlesEach = 100'000;  // numbers for a weekend

    Clans& clans;
    std::int64_t firstStart = 1'735'948'800, every = 604'800, lasts = 172'800;  // seconds
    int clansEach = 6, heroes = 3;
    Table<Standing> standings;
};

}  // namespace services
