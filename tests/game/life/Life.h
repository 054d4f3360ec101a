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

// A simulated player, from the first start of the game on. Between battles he really plays: he opens chests, upgrades
// his cards and his castle, buys in the shop and empties the mine. The results of his battles are drawn at random: the
// chance depends on the castle and the level of his deck (measured by tools/balance/battles.py), or on his league in
// the arena. He keeps an account of all that he gets and pays, and the game must agree with it.
class Life {
public:
    struct Belongings {
        std::int64_t gold = 0, crystals = 0, points = 0;
        std::map<int, int> cards, levels;  // by the unit's id; the level of a locked card is 0

        static Belongings Now();  // what the game says that he has
        bool operator==(const Belongings&) const = default;
    };
    struct Income {
        std::int64_t gold = 0, crystals = 0, cards = 0;
    };
    struct Day {
        int won = 0, fights = 0, chests = 0, upgrades = 0;
        int castles = 0, age = 1, league = 1;  // at the end of the day
        double deck = 0;
        std::int64_t goldIn = 0, goldOut = 0, gold = 0, crystals = 0;
        std::map<std::string, Income> sources;
    };

    Life(engine::Stage& stage, int minutes, std::uint32_t seed);  // `minutes` is how long he plays each day

    Day Live();  // plays the next day; each visit begins with a start of the game
    // Closes the game and starts it again at the beginning of the next day. Its menu gives him the rewards that he has
    // earned but not taken in time.
    void Return();

    const Belongings& Account() const { return account; }
    std::map<std::string, int> done;  // how many rewards of each quest block and each pass he has taken

private:
    void Begin(double hour);
    void Pass(float seconds);
    double Now() const;  // seconds since the first start

    void Earn(const std::string& from, std::int64_t gold);
    void Gain(const std::string& from, const std::vector<Reward>& rewards);
    bool Buy(const Purchase& purchase);
    void TakeChest(const std::string& from);  // counts the chest that OfferRewards has just opened
    void TakeChest(const std::string& from, const OpenedChests& chest);

    void VisitShop();
    void TendChests(bool isLeaving);
    void Spend();
    bool ImproveCardsOrMine();
    bool ImproveCastle();
    struct Battle {
        std::shared_ptr<BattleSettings> settings;
        double chance = 1, seconds = 0;
    };
    void Fight();
    Battle NextBattle() const;

    struct Left {
        std::string blockId, questId;  // empty for a reward of the pass
        int passId = -1;               // -1 for a reward of a quest
        framework::BattlePassLevelInfo stage;
        std::vector<Reward> rewards;
    };
    void CountBattle(bool isArena, bool isWon);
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
    double leisure = 0;  // seconds that he still wants to play on this visit; a long battle shortens the next visit
    double jar = 0;      // about a third of the income is put aside in this jar, for the castle
    double lastUpgrade = 0;
    int days = 0;
    Day day;
    Belongings account;
};

}  // namespace game
