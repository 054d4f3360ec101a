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

// Every weekend each clan fights against a few others that had about as many points in the last battle. The cups that
// its members win in the arena are its points. Prizes can be collected for a year.
class ClanBattles {
public:
    explicit ClanBattles(Clans& clans);
    void Describe(engine::Archive& archive);

    remote::BattleInfo Info(const remote::GetBattleInfo& ask);
    remote::BattleTopUsers Best(const remote::GetBattleTopUsers& ask);
    remote::Flag<"success"> Reward(const remote::GrabBattleReward& ask);

    bool Begin();  // Begins the battle that is due. True: it has begun just now.
    void MoveFutureTimes();
    void Enter(Player& player);                       // lets the player fight in his clan's battle
    void Part(const Player& player, bool isHisWill);  // called when the player leaves his clan
    void Count(Player& player, int won, std::int64_t time);
    void End(const std::string& clanId);  // called when the clan is disbanded
    std::int64_t NextBegin();             // Unix seconds
    std::vector<std::int64_t>
    LastBorders();  // the second before the last battle began, and the last second in which its victories count
    // True: fewer than half of the clans in its last settled battle had more points.
    bool WasAmongTheBetter(const std::string& clanId);
    bool IsOn(std::int64_t battle);        // true: the battle has begun and isn't settled yet
    double PointsOf(std::int64_t battle);  // the sum of all clans' points in this battle

private:
    // A battle keeps the times with which it began, whatever an operator sets later. Unix seconds.
    struct Times {
        void Describe(engine::Archive& row) { row("begins", begin)("last_victory", lastVictory)("ends", end); }
        std::int64_t begin = 0, lastVictory = 0;
        std::int64_t end = 0;  // when the battle is settled: phones may be offline until the next morning
    };
    struct Standing : Times {
        void Describe(engine::Archive& row) {
            row("place", number)("battle_id", battle)("id", clanId)("score", score)("time_upd", updated);
            Times::Describe(row);
        }
        std::int64_t number = 0, battle = 0, updated = 0;
        std::string clanId;
        double score = 0;
    };
    // A player who has won points for a clan in this battle, or who has left the clan since the battle began.
    struct Fighter {
        void Describe(engine::Archive& row) {
            row("number", number)("battle_id", battle)("player_id", playerId)("clan_id", clanId);
            row("battle_start_score", start)("battle_score", score)("given_up", hasGivenUp);
        }
        std::int64_t number = 0, battle = 0;
        std::string playerId, clanId;
        int start = 0, score = 0;
        bool hasGivenUp = false;  // the player chose to leave the clan; removed members keep their points
    };

    Times From(std::int64_t begin) const { return {begin, begin + lasts, begin + lasts + (every - lasts) / 10}; }
    Times Last();  // the battle that began last, or is due now
    // The clan's standing in the unsettled battle that was on at `time`; empty if there is none.
    std::optional<Standing> StandingOf(const std::string& clanId, std::int64_t time);
    // the player's rows in all groups of this weekend's battle, one for each clan
    std::vector<Fighter> InThatBattle(const Player& player, std::int64_t battle);
    Fighter As(const Player& player);  // the player's points for his present clan
    int PrizesOfABattle() const;

    // Battles are numbered by the second in which they begin, with room for this many groups of clans. Later battles
    // always have higher numbers.
    static constexpr std::int64_t groupsOfABattle = 100'000;

    Clans& clans;
    // firstStart: when the first battle began, in Unix seconds. every: seconds from the beginning of one battle to that
    // of the next. lasts: seconds in which victories count.
    std::int64_t firstStart = 1'735'948'800, every = 604'800, lasts = 172'800;
    int clansEach = remote::clansOfABattle;
    Table<Standing> standings;
    Table<Fighter> fighters;
};

}  // namespace services
