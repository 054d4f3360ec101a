#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "framework/core/BattlePassReward.h"
#include "game/goods/Reward.h"
#include "tests/stage/Stage.h"

namespace game {
class BattleSettings;
class ModelSpawnMapObject;
class Purchase;
struct OpenedChests;

// A player who lives by himself between his battles, from the first start on: he fights, opens chests, makes his cards
// and his castle better, buys in the shop and empties the mine. How his battles end is drawn by lot: castles fall as
// often as tools/balance/battles.py has measured it, by the level of his deck, and so do the arena's opponents, by his
// league. He keeps an account of all that he is given and pays, which the game has to agree with.
class Life {
public:
    struct Belongings {
        std::int64_t gold = 0, crystals = 0, points = 0;
        std::map<int, int> cards, levels;  // by unit; levels of closed ones are 0

        static Belongings Now();  // as the game has them
        bool operator==(const Belongings&) const = default;
    };
    struct Income {
        std::int64_t gold = 0, crystals = 0, cards = 0;
    };
    struct Day {
        int won = 0, fights = 0, chests = 0, upgrades = 0;
        int castles = 0, age = 1, league = 1;  // at its end
        double deck = 0;                       // mean level
        std::int64_t goldIn = 0, goldOut = 0, gold = 0, crystals = 0;
        std::map<std::string, Income> sources;  // where all of it came from
    };

    Life(engine::Stage& stage, int minutes, std::uint32_t seed);  // minutes a day

    Day Live();     // through the next day; each of its sessions begins with a start of the game
    void Return();  // after a second away: chests of quests that he took in a battle open in the menu

    const Belongings& Account() const { return account; }
    std::map<std::string, int> done;  // quests by their blocks, and stages of the pass

private:
    void Begin(double hour);
    void Pass(float seconds);  // without touching the phone
    double Now() const;        // seconds since the first start

    void Earn(const std::string& from, std::int64_t gold);
    void Gain(const std::string& from, const std::vector<Reward>& rewards);
    bool Buy(const Purchase& purchase);
    void TakeChest(const std::string& from);  // what OfferRewards has just opened
    void TakeChest(const std::string& from, const OpenedChests& chest);

    void VisitShop();
    void TendChests(bool isLeaving);
    void Spend();
    bool ImproveCardsOrMine();
    bool ImproveCastle();
    // One that he is about to fight.
    struct Battle {
        std::shared_ptr<BattleSettings> settings;
        double chance = 1, seconds = 0;
    };
    void Fight();
    Battle NextBattle() const;

    // A reward that he has left behind.
    struct Left {
        std::string blockId, questId;  // of a quest
        int passId = -1;               // else of a pass
        framework::BattlePassLevelInfo stage;
        std::vector<Reward> rewards;
    };
    void CountBattle(bool isArena, bool isWon);  // for the quests
    void TakeQuests();
    void TakePass();
    std::vector<Left> LeaveBehind() const;
    static bool StillWaits(const Left& left);
    void Book(const BattleSettings& battle, bool isWon);
    double Strength() const;
    std::vector<const ModelSpawnMapObject*> Deck() const;

    engine::Stage& stage;
    const int minutes;
    engine::Random dice;
    const double birth;
    double leisure = 0;  // seconds that he still wants to play; a long battle makes the next visit shorter
    double jar = 0;      // of the gold: a third is put aside for the castle
    double lastUpgrade = 0;
    int days = 0;
    Day day;
    Belongings account;
};

}  // namespace game
