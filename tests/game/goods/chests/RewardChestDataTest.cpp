#include <algorithm>
#include <array>
#include <gmock/gmock.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/all/RegisterEngine.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "game/battle/Classes.h"
#include "game/common/Classes.h"
#include "game/common/P.h"
#include "game/data/Classes.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/chests/RewardChestData.h"
#include "game/tutorial/Classes.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

constexpr RareTypeUnits common = RareTypeUnits::Common, epic = RareTypeUnits::Epic,
                        legendary = RareTypeUnits::Legendary;

class RewardChestDataTest : public testing::Test {
protected:
    RewardChestDataTest() {
        engine::RegisterEngine();
        RegisterCommon();
        RegisterData();
        RegisterBattle();
        RegisterTutorial();
        stage = std::make_unique<engine::Stage>();
        MainGameData::Get().LoadUnitsFromBundle();
        LoadGameConfig();
    }

    // Gives chest 1 these slots. The cards 101 and 111 are common, 103 and 112 are epic, and 104 is legendary and only
    // for players from league 5 on.
    void UseChest(std::vector<std::int64_t> slots, std::vector<RareDescription> rare) {
        auto config = std::make_shared<Config>();
        config->Data.ScaleForRepeatCard = 0.5;
        RewardChest chest;
        chest.Id = 1;
        chest.Gold = 40;
        chest.CardSlots = std::move(slots);
        chest.RareDescription = std::move(rare);
        config->Collections.RewardChests = {chest};
        const auto card = [](std::int64_t id, std::int64_t level) {
            Card card;
            card.IdUnit = id;
            card.LevelAvailable = level;
            card.Weight = 10;
            return card;
        };
        config->Collections.PoolCards.CommonCards = {card(101, 1), card(111, 1)};
        config->Collections.PoolCards.EpicCards = {card(103, 1), card(112, 1)};
        config->Collections.PoolCards.LegendaryCards = {card(104, 5)};
        P::Get().config = config;
    }
    static RareDescription Rare(int maxCount, int weight, int least, int most) {
        RareDescription rare;
        rare.MaxCount = maxCount;
        rare.Weight = weight;
        rare.MinCards = least;
        rare.MaxCards = most;
        return rare;
    }

    std::unique_ptr<engine::Stage> stage;
};

struct Promise {
    ArenaChestCycle type;
    const char* words;
    std::size_t kinds;  // the least number of different cards
    RareTypeUnits best;
};
const Promise promises[] = {{ArenaChestCycle::Wood, "A few cards for a good start.", 2, common},
                            {ArenaChestCycle::Silver, "More cards than a wooden one.", 3, common},
                            {ArenaChestCycle::Gold, "Plenty of cards, one of them epic for sure.", 3, epic},
                            {ArenaChestCycle::Royal, "There's a legend inside.", 4, legendary},
                            {ArenaChestCycle::Pro, "Yours every 8 hours.", 3, epic},
                            {ArenaChestCycle::Ads, "Opens for a few short ads.", 2, common},
                            {ArenaChestCycle::Bonus, "A gift for coming back.", 2, common}};

TEST_F(RewardChestDataTest, EachChestContainsWhatItsTextPromisesInEachLeague) {
    const engine::Json texts =
        engine::ParseJson(engine::Files::Get().Read("content/languages/game/en.json").value(), "en.json");
    constexpr int openings = 1'000, leagues = 8;
    for (const RewardChest& model : P::Get().config->Collections.RewardChests) {
        const auto promise = std::ranges::find(promises, static_cast<ArenaChestCycle>(model.Type), &Promise::type);
        ASSERT_NE(promise, std::end(promises));
        EXPECT_EQ(texts.at(MainGameData::Get().chestsData->GetChestDataByType(model.Type).descLocalizationKey),
                  promise->words);
        for (int league = 1; league <= leagues; ++league) {
            SCOPED_TRACE("chest " + std::to_string(model.Id) + " in league " + std::to_string(league));
            RewardChestData chest(model.Id, false, {112, 131});  // the player has bought an epic and a common unit
            std::map<RareTypeUnits, int> sum;
            for (int i = 0; i < openings; ++i) {
                const std::vector<ItemFromChest>* items = chest.OpenChest(league);
                ASSERT_TRUE(items);
                ASSERT_GE(items->size(), promise->kinds);
                RareTypeUnits best = common;
                std::set<int> units;
                for (const ItemFromChest& item : *items) {
                    RareTypeUnits rare;
                    ASSERT_TRUE(chest.PoolCards().GetRareUnit(item.idUnit, rare));
                    ASSERT_TRUE(units.insert(item.idUnit).second) << "a unit is told once";
                    ASSERT_GT(item.countCards, 0);
                    best = std::max(best, rare);
                }
                ASSERT_GE(best, promise->best);
            }
        }
    }
}

TEST_F(RewardChestDataTest, ItsPercentagesMatchTheCardsThatAreDrawn) {
    constexpr int openings = 1'000;
    const std::pair<int, std::vector<int>> players[] = {
        {1, {}}, {3, {}},         {5, {}},
        {8, {}}, {1, {112, 122}}, {8, {112, 122, 104}}};  // each player's league, and the units that he has bought
    for (const RewardChest& model : P::Get().config->Collections.RewardChests)
        for (const auto& [league, bought] : players) {
            SCOPED_TRACE("chest " + std::to_string(model.Id) + " in league " + std::to_string(league) + ", bought " +
                         std::to_string(bought.size()));
            RewardChestData chest(model.Id, false, bought);
            std::array<double, 3> drawn{};
            double all = 0;
            for (int i = 0; i < openings; ++i)
                for (const ItemFromChest& item : *chest.OpenChest(league)) {
                    RareTypeUnits rare;
                    ASSERT_TRUE(chest.PoolCards().GetRareUnit(item.idUnit, rare));
                    ++drawn[static_cast<std::size_t>(rare)];
                    ++all;
                    const RareDescription& rule = model.RareDescription.empty()
                                                      ? RareDescription()
                                                      : model.RareDescription[static_cast<std::size_t>(rare)];
                    ASSERT_TRUE(model.RareDescription.empty() || !bought.empty() ||
                                (item.countCards >= rule.MinCards && item.countCards <= rule.MaxCards));
                }
            for (std::size_t i = 0; i < drawn.size(); ++i)
                EXPECT_NEAR(chest.Percents(league)[i], drawn[i] * 100 / all, 4);
        }
}

TEST_F(RewardChestDataTest, HasThePictureAndTextsOfItsKind) {
    const ChestsData& looks = *MainGameData::Get().chestsData;
    EXPECT_EQ(looks.GetChestDataById(4).type, ArenaChestCycle::Royal);
    EXPECT_EQ(looks.GetChestDataById(-1).type, ArenaChestCycle::Gold) << "there is no such chest";
    EXPECT_EQ(looks.GetChestDataById(4).NotifyHeadLocalizationKey(), "CHEST_NOTIFICATION_DEFAULT_HEAD");
}

TEST_F(RewardChestDataTest, CardsAreDrawnByTheirWeights) {
    UseChest({-1}, {Rare(0, 70, 1, 1), Rare(0, 20, 1, 1), Rare(0, 10, 1, 1)});
    RewardChestData chest(1, false);
    std::map<RareTypeUnits, int> drawn;
    for (int i = 0; i < 10'000; ++i) {
        RareTypeUnits rare;
        chest.PoolCards().GetRareUnit(chest.OpenChest(5)->at(0).idUnit, rare);
        ++drawn[rare];
    }
    EXPECT_NEAR(drawn[common], 7000, 200);
    EXPECT_NEAR(drawn[epic], 2000, 200);
    EXPECT_NEAR(drawn[legendary], 1000, 200);
}

TEST_F(RewardChestDataTest, ARarityWithoutCardsLeavesItsSlotToOthers) {
    UseChest({-1, -1, 1, -1}, {Rare(0, 1, 3, 3), Rare(1, 1000, 1, 1), Rare(0, 1000, 1, 1)});
    RewardChestData chest(1, false);
    for (int i = 0; i < 20; ++i) {
        int epics = 0, cards = 0;
        for (const ItemFromChest& item : *chest.OpenChest(1)) {
            epics += chest.PoolCards().IsUnitPresentInArray(item.idUnit, epic);
            cards += item.countCards;
            EXPECT_NE(item.idUnit, 104) << "the legend has to wait for level 5";
        }
        EXPECT_EQ(epics, 1);
        EXPECT_GE(cards, 4);
    }
    EXPECT_EQ(chest.OpenChest(0), nullptr);
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 21 * 40) << "the gold is given all the same";
}

TEST_F(RewardChestDataTest, CardsOfARepeatedUnitCountHalf) {
    UseChest({2, 2}, {Rare(0, 1, 1, 1), Rare(0, 1, 1, 1), Rare(0, 1, 5, 5)});
    RewardChestData chest(1, false);
    const std::vector<ItemFromChest>& items = *chest.OpenChest(5);
    ASSERT_EQ(items.size(), 1u);
    EXPECT_EQ(items[0].countCards, 7) << "five, and half of five";
}

TEST_F(RewardChestDataTest, BoughtUnitsCanBeDrawnFromAnyChest) {
    UseChest({0}, {Rare(0, 1, 1, 1), Rare(0, 1, 1, 1), Rare(0, 1, 1, 1)});
    RewardChestData chest(1, false, {77, 101});
    std::map<int, int> drawn;
    for (int i = 0; i < 2'100; ++i)
        ++drawn[chest.OpenChest(1)->at(0).idUnit];
    EXPECT_NEAR(drawn[77], 1000, 120);
    EXPECT_NEAR(drawn[101], 1000, 120);
    EXPECT_NEAR(drawn[111], 100, 40);
    RewardChestData other(1, false);
    drawn.clear();
    for (int i = 0; i < 1'000; ++i)
        ++drawn[other.OpenChest(1)->at(0).idUnit];
    EXPECT_NEAR(drawn[101], 500, 80) << "the odds of other chests stay as they were";
}

}  // namespace
}  // namespace game
