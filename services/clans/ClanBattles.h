#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "remote/clans/ClanBattles.h"
#include "services/Table.h"

namespace services {
class Clans;
struct Player;

// Every weekend each clan fights against five that are about as big. What its members win in the arena meanwhile are
// its points. Phones may be without a network until the next morning: then the battle is settled, and what it has
// brought can be had for a year.
class ClanBattles {
public:
    explicit ClanBattles(Clans& clans);
    void Describe(engine::Archive& archive);

    remote::BattleInfo Info(const remote::GetBattleInfo& ask);
    remote::BattleTopUsers Best(const remote::GetBattleTopUsers& ask);
    remote::Flag<"success"> Reward(const remote::GrabBattleReward& ask);

    bool Begin();                                            // the one that must have begun by now: it has just now
    void Enter(Player& player);                              // he is a member
    void Part(const Player& player, bool isHisWill);         // he is none any more
    void Count(Player& player, int won, std::int64_t time);  // for his clan
    void End(const std::string& clanId);                     // it is no more
    std::int64_t NextBegin() const;                          // Unix seconds
    std::vector<std::int64_t> LastBorders() const;           // just before the last one, and its last moment
    bool IsOn(std::int64_t battle) const;                    // it has begun, and is not settled yet
    double PointsOf(std::int64_t battle);                    // of all clans there

private:
    struct Standing {
        void Describe(engine::Archive& row) {
            row("place", number)("battle_id", battle)("id", clanId)("score", score)("time_upd", updated);
        }
        std::int64_t number = 0, battle = 0, updated = 0;
        std::string clanId;
        double score = 0;
    };
    // Who has won something there, or was there and is not now.
    struct Fighter {
        void Describe(engine::Archive& row) {
            row("number", number)("battle_id", battle)("player_id", playerId)("clan_id", clanId);
            row("battle_start_score", start)("battle_score", score)("given_up", hasGivenUp);
        }
        std::int64_t number = 0, battle = 0;
        std::string playerId, clanId;
        int start = 0, score = 0;
        bool hasGivenUp = false;  // he has left his clan. Who was sent away keeps what he has won
    };

    std::int64_t Weekend(std::int64_t time) const {  // from 0 on; -1: before the first one
        return time < firstStart ? -1 : (time - firstStart) / every;
    }
    std::int64_t StartOf(std::int64_t battle) const {
        constexpr std::int64_t last = 1'000'000;  // anybody may ask for any number
        return firstStart + std::clamp<std::int64_t>(battle / battlesEach, 0, last) * every;
    }
    // From Sunday to Monday noon.
    std::int64_t SettledAt(std::int64_t battle) const { return StartOf(battle) + lasts + (every - lasts) / 10; }
    std::optional<Standing> StandingOf(const std::string& clanId, std::int64_t weekend);
    std::vector<Fighter> OnThatWeekend(const Player& player, std::int64_t battle);
    Fighter As(const Player& player);  // what is known of him where he stands
    int Heroes() const;                // so many of a battle get a prize

    static constexpr std::int64_t battlesEach = 100'000;  // numbers for a weekend

    Clans& clans;
    std::int64_t firstStart = 1'735'948'800, every = 604'800, lasts = 172'800;  // seconds
    int clansEach = remote::clansOfABattle;
    Table<Standing> standings;
    Table<Fighter> fighters;
};

}  // namespace services
