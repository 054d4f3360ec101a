/*
 * Opens chests with RewardChestData and checks units, rarities and card counts, by statistics
 * where chance decides. One test goes through the chests of the loaded game config; those that
 * call UseChest first replace it by a tiny one whose odds can be worked out by hand. The config is
 * shared through P, so UseChest has to come before the chest is made.
 */
#include <gmock/gmock.h>
#include <map>
#include <set>

#include "engine/all/RegisterEngine.h"
#include "game/battle/Classes.h"
#include "game/common/Classes.h"
#include "game/common/P.h"
#include "game/data/Classes.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/RewardChestData.h"
#include "game/goods/MetaMoneyController.h"
#include "game/tutorial/Classes.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

constexpr RareTypeUnits common = RareTypeUnits::Common, epic = RareTypeUnits::Epic,
                        legendary = RareTypeUnits::Legendary;

class RewardChestDataTest : public testing::Test {
protected:
    // The classes are registered before the stage and the config are loaded, since reading records
    // depends on them.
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

    // Chest 1, of these slots; the cards 1 and 2 are common, 11 and 12 epic, 21 is a legend for level 5.
    void UseChest(std::vector<std::int64_t> slots, std::vector<RareDescription> rare) {
        // A new Config replaces the loaded one instead of changing it. All cards have weight 10,
        // so the units of one rarity are equally likely.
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
        config->Collections.PoolCards.CommonCards = {card(1, 1), card(2, 1)};
        config->Collections.PoolCards.EpicCards = {card(11, 1), card(12, 1)};
        config->Collections.PoolCards.LegendaryCards = {card(21, 5)};
        P::Get().config = config;
    }
    // A maxCount of 0 means no limit; least and most bound the cards given for one drawn unit.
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

TEST_F(RewardChestDataTest, TenThousandOpeningsOfEachChestKeepItsRules) {
    for (const RewardChest& model : P::Get().config->Collections.RewardChests) {
        if (!model.CardsByDefault.empty())
            continue;
        SCOPED_TRACE(model.Id);
        RewardChestData chest(model.Id, false);
        for (int i = 0; i < 10'000; ++i) {
            const std::int64_t level = 5 + i % 4;  // before it there are too few rare units for the royal one
            const std::vector<ItemFromChest>* items = chest.OpenChest(level);
            ASSERT_TRUE(items);
            ASSERT_LE(items->size(), model.CardSlots.size());
            std::map<RareTypeUnits, int> drawn;
            std::set<int> units;
            for (const ItemFromChest& item : *items) {
                RareTypeUnits rare;
                ASSERT_TRUE(chest.PoolCards().GetRareUnit(item.idUnit, rare));
                ASSERT_TRUE(units.insert(item.idUnit).second) << "a unit is told once";
                // The rules are found by the number of the rarity, so their order has to be that
                // of the enum: common, epic, legendary.
                const RareDescription& rule = model.RareDescription[static_cast<int>(rare)];
                ASSERT_TRUE(rule.MaxCount <= 0 || ++drawn[rare] <= rule.MaxCount);
                ASSERT_GE(item.countCards, rule.MinCards);
                ASSERT_LE(item.countCards, rule.MaxCards) << "there are enough units, so none came twice";
                for (const Card& card : chest.PoolCards().GetArrayPoolByRare(rare))
                    ASSERT_TRUE(card.IdUnit != item.idUnit || card.LevelAvailable <= level);
            }
        }
    }
}

TEST_F(RewardChestDataTest, LooksLikeItsKind) {
    const ChestsData& looks = *MainGameData::Get().chestsData;
    EXPECT_EQ(looks.GetChestDataById(4).type, ArenaChestCycle::Royal);
    EXPECT_EQ(looks.GetChestDataById(-1).type, ArenaChestCycle::Gold) << "there is no such chest";
    EXPECT_EQ(looks.GetChestDataById(4).NotifyHeadLocalizationKey(), "CHEST_NOTIFICATION_DEFAULT_HEAD");
}

TEST_F(RewardChestDataTest, FreeSlotsFollowTheWeights) {
    // Slot -1 is free: its rarity is drawn by weight. A weight of 70 out of 100 makes 7,000 of
    // 10,000 draws, with a standard deviation of about 46, so a margin of 200 hardly ever fails by
    // chance.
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

TEST_F(RewardChestDataTest, WhatIsUsedUpLeavesItsSlotToOthers) {
    // Slots 1 and 2 ask for an epic and a legend, the free ones draw by weight. Only one epic is
    // allowed and no legend is available at level 1, so commons fill in despite their weight of 1.
    // The least result is one epic card and three of a common unit: 4.
    UseChest({-1, -1, 1, 2}, {Rare(0, 1, 3, 3), Rare(1, 1000, 1, 1), Rare(0, 1000, 1, 1)});
    RewardChestData chest(1, false);
    for (int i = 0; i < 20; ++i) {
        int epics = 0, cards = 0;
        for (const ItemFromChest& item : *chest.OpenChest(1)) {
            epics += chest.PoolCards().IsUnitPresentInArray(item.idUnit, epic);
            cards += item.countCards;
            EXPECT_NE(item.idUnit, 21) << "the legend has to wait for level 5";
        }
        EXPECT_EQ(epics, 1);
        EXPECT_GE(cards, 4);
    }
    EXPECT_EQ(chest.OpenChest(0), nullptr);
    // Twenty openings in the loop and the empty one give 21 times 40, that is 840 gold.
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 21 * 40) << "the gold is given all the same";
}

TEST_F(RewardChestDataTest, ARepeatedUnitCountsLess) {
    // The pool has a single legend, so both slots draw unit 21. The second draw is scaled by
    // ScaleForRepeatCard: 5 + 5 * 0.5 = 7.5, and the fraction is dropped.
    UseChest({2, 2}, {Rare(0, 1, 1, 1), Rare(0, 1, 1, 1), Rare(0, 1, 5, 5)});
    RewardChestData chest(1, false);
    const std::vector<ItemFromChest>& items = *chest.OpenChest(5);
    ASSERT_EQ(items.size(), 1u);
    EXPECT_EQ(items[0].countCards, 7) << "five, and half of five";
}

TEST_F(RewardChestDataTest, BoughtUnitsComeOutOfAnyChest) {
    UseChest({0}, {Rare(0, 1, 1, 1), Rare(0, 1, 1, 1), Rare(0, 1, 1, 1)});
    // Unit 77 is in no pool and still comes out. The bought units 77 and 1 are ten times as likely
    // as unit 2: of 21 shares they get 10 each, so 2,100 openings give 1,000, 1,000 and 100.
    RewardChestData chest(1, false, {77, 1});
    std::map<int, int> drawn;
    for (int i = 0; i < 2'100; ++i)
        ++drawn[chest.OpenChest(1)->at(0).idUnit];
    EXPECT_NEAR(drawn[77], 1000, 120);
    EXPECT_NEAR(drawn[1], 1000, 120);
    EXPECT_NEAR(drawn[2], 100, 40);
    RewardChestData other(1, false);
    drawn.clear();
    for (int i = 0; i < 1'000; ++i)
        ++drawn[other.OpenChest(1)->at(0).idUnit];
    EXPECT_NEAR(drawn[1], 500, 80) << "the odds of other chests stay as they were";
}

}  // namespace
}  // namespace game
