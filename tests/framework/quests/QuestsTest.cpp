/*
 * Runs the quests feature against a small fake game whose settings the tests change while it
 * plays. Progress goes in through UpdateQuest, rewards come out through the fake game's log, and
 * the stage's clock ends the daily pack. Most rules here concern restarts: the state is written to
 * JSON, a new feature reads it, and only then is it initialized with the game. That order matters,
 * since initializing settles what ran out in the meantime and draws new quests where none
 * continue. The tests compare the log and the list of open quests to show that a reward arrives
 * once.
 */
#include <nlohmann/json.hpp>

#include "engine/data/Records.h"
#include "engine/web/Web.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/quests/IGameQuestsModule.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/TimeQuestBlock.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

// Stands in for a game. The feature reads its quests from here and reports payouts here, and the
// tests change the public fields between restarts to publish other quests.
class GoldQuests : public IGameQuestsModule {
public:
    GoldQuests() {
        params.resetPrice = 20;
        QuestBlockConfig story{.id = "main_quests", .order = 2};
        for (const char* id : {"a", "b", "c"}) {
            story.quests.push_back(Gold(id, 10, 0));
            // The quests form a chain by letter: 'b' waits for 'a' and 'c' for 'b', while 'a' has
            // no predecessor and is open from the start.
            if (*id != 'a')
                story.quests.back().previousId = std::string(1, static_cast<char>(*id - 1));
        }
        // Two quests of 2 keys give 4 keys a day against a chest that costs 3, so one key is left
        // over. The chest tests rely on that remainder.
        QuestBlockConfig day{.id = "daily_pack", .order = 1, .timeDuration = 10, .randomQuestCount = 2};
        day.chestConfig = QuestChestConfig{.keysAmountToComplete = 3};
        for (const char* id : {"d1", "d2", "d3"})
            day.quests.push_back(Gold(id, 5, 2));
        // The tests address blocks by index: 0 is the main quests and 1 the daily pack, whatever
        // their order fields say. The two lists are separate copies, so a change to one leaves the
        // other as it was.
        blocks = shipped = {story, day};
    }
    static QuestConfig Gold(const char* id, double count, int keys) {
        QuestConfig quest;
        quest.id = id;
        quest.questType = "gold";
        quest.maxProgressValue = count;
        quest.keysAmount = keys;
        return quest;
    }

    const QuestsFeatureParams& FeatureParams() const override { return params; }
    const std::vector<QuestBlockConfig>& QuestBlockConfigs() const override { return blocks; }
    std::string GetQuestLocalization(const Quest& quest) const override { return quest.Id(); }
    bool ArePublished() const override { return isPublished; }
    const std::vector<QuestBlockConfig>& ShippedBlockConfigs() const override { return shipped; }
    // The log and the gold are brought up to date before onPaid runs, so a save made in that
    // callback can be paired with a log that includes this reward.
    void TakeReward(const Quest& quest) override {
        paid += quest.Id() + " ";
        for (const QuestRewardConfig& reward : quest.Config().rewards)
            gold += reward.amount;
        if (onPaid)
            onPaid();
    }
    void TakeChestReward(const QuestBlockChest&) override { paid += "chest "; }
    void GoToRequest(const Quest&) override {}

    QuestsFeatureParams params;
    std::vector<QuestBlockConfig> blocks, shipped;
    bool isPublished = false;
    // Each payout adds an id and a space. Two daily quests such as "d1 d3 " therefore make 6
    // characters, a length that several tests check because the draw is random.
    std::string paid;
    double gold = 0;
    std::function<void()> onPaid;  // called when a reward was paid; a real game saves then
};

class QuestsTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
        quests->Initialize(game);
    }
    // Destroys the feature while the fake game and the base fixture still exist.
    void TearDown() override { quests.reset(); }

    // Lists the quests, such as "d1 d3+ "; +: the reward can be taken, -: it was taken.
    std::string Open(const char* block) const {
        std::string open;
        for (const QuestPtr& quest : quests->FindBlock(block)->ActiveQuests()) {
            const QuestRewardStatus status = quest->QuestRewardStatus();
            open += quest->Id() + (status == QuestRewardStatus::CanTake ? "+ "
                                   : status == QuestRewardStatus::Taken ? "- "
                                                                        : " ");
        }
        return open;
    }
    // Looks through the open quests of all blocks and gives null for one that is not open, such as
    // a main quest whose reward was taken. Tests that dereference the result count on the quest
    // being open.
    QuestPtr Find(const std::string& id) const {
        for (const auto& block : quests->QuestsBlocks())
            for (const QuestPtr& quest : block->ActiveQuests())
                if (quest->Id() == id)
                    return quest;
        return nullptr;
    }
    // Progress of 10 is enough for the quests it is used on, which ask for 5 or 7. The rewards
    // stay uncollected.
    void Finish(const char* block) {
        for (const QuestPtr& quest : quests->FindBlock(block)->ActiveQuests())
            quests->UpdateQuest(quest->Id(), 10);
    }
    // Restarts the game without letting time pass. The services' mark changes after the save is
    // written and before it is read, as if the player had moved between two sessions; null leaves
    // the mark alone. Handlers connected to the former feature's signals have to be connected
    // again.
    void StartAgain(const char* services = nullptr) {
        engine::JsonWriter save;
        quests->DescribeState(save);
        if (services)
            engine::Web::Get().mark = services;
        quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
        engine::JsonReader saved(save.Result(), "save");
        quests->DescribeState(saved);
        quests->Initialize(game);
    }

    // Declared before the feature, which still asks it for settings after Initialize, so that it
    // is destroyed later.
    GoldQuests game;
    std::unique_ptr<QuestsFeature> quests;
};

TEST_F(QuestsTest, MainQuestsFollowOneAnother) {
    EXPECT_EQ(Open("main_quests"), "a ");
    quests->UpdateQuest("a", 9);
    quests->TakeReward(*Find("a"));
    // This quest is still closed, so the 100 must not count. Otherwise it would show as "b+ " when
    // it opens below.
    quests->UpdateQuest("b", 100);
    EXPECT_EQ(game.paid, "") << "neither is done";
    quests->UpdateQuest("a", 5);
    // Keeps the quest alive once it has left its block, so that its reward can be asked for a
    // second time.
    const QuestPtr done = Find("a");
    std::string next;
    quests->OnQuestRewardTaken.Connect(quests.get(), [&](const QuestRewardTakeData&) { next = Open("main_quests"); });
    quests->TakeReward(*done);
    EXPECT_EQ(next, "b ") << "the next quest is open when the event is raised";
    quests->TakeReward(*done);
    EXPECT_EQ(game.paid, "a ");
    StartAgain();
    EXPECT_EQ(Open("main_quests"), "b ") << "it never comes back";
}

TEST_F(QuestsTest, DailyQuestsAreDrawnOnceAndUncollectedRewardsArePaid) {
    const std::string today = Open("daily_pack");
    // Each open quest takes three characters, as in "d1 d3 ", and a finished one would take four.
    EXPECT_EQ(today.size(), 6u) << "two of three";
    StartAgain();
    EXPECT_EQ(Open("daily_pack"), today);

    const QuestPtr first = quests->FindBlock("daily_pack")->ActiveQuests().front();
    quests->UpdateQuest(first->Id(), 5);
    int replaced = 0;
    quests->OnCheckTimerUpdated.Connect(quests.get(), [&](const std::vector<std::string>& blocks) {
        EXPECT_EQ(blocks, std::vector<std::string>{"daily_pack"});
        ++replaced;
    });
    const auto yesterday = std::dynamic_pointer_cast<const TimeQuestBlock>(quests->FindBlock("daily_pack"));
    // Stops 2 seconds before the pack runs out. The next 4 seconds pass its end by 2, well within
    // the new pack's 10, so exactly one replacement is due.
    stage.Advance(engine::Seconds(static_cast<float>(quests->GetQuestBlockExpireTime(*yesterday) - 2)));
    EXPECT_EQ(replaced, 0);
    stage.Advance(engine::Seconds(4));
    EXPECT_EQ(replaced, 1);
    EXPECT_EQ(game.paid, first->Id() + " ");
    // Two draws of two from three quests share at least one id. The repeated quest must start from
    // nothing and not inherit yesterday's progress.
    EXPECT_EQ(Open("daily_pack").find('+'), std::string::npos);
    quests->TakeReward(*first);  // as from a screen that still shows yesterday's quest
    EXPECT_EQ(game.paid, first->Id() + " ") << "once";

    Finish("daily_pack");
    // The save has to be made before the time away, which is why StartAgain does not fit here.
    engine::JsonWriter save;
    quests->DescribeState(save);
    stage.Away(engine::Seconds(11));
    // Cleared after the time away, so that the log holds just what the new feature pays when it
    // finds the day over.
    game.paid.clear();
    quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
    engine::JsonReader saved(save.Result(), "save");
    quests->DescribeState(saved);
    quests->Initialize(game);
    EXPECT_EQ(game.paid.size(), 6u) << "also when the day ends while the game is closed";
    EXPECT_EQ(Open("daily_pack").find('+'), std::string::npos);
}

TEST_F(QuestsTest, ADamagedSaveNeitherRepeatsRewardsNorStopsDailyQuests) {
    quests->UpdateQuest("a", 10);
    quests->TakeReward(*Find("a"));
    Finish("daily_pack");
    const QuestPtr taken = quests->FindBlock("daily_pack")->ActiveQuests().front();
    quests->TakeReward(*taken);
    engine::JsonWriter save;
    quests->DescribeState(save);
    engine::Json damaged = save.Result();
    // This quest is next in line after the one already taken. An unreadable entry must neither
    // close it nor bring its predecessor back.
    damaged["blocks"]["main_quests"]["data"]["b"] = "?";
    damaged["blocks"]["daily_pack"]["data"][taken->Id()] = "?";
    // A start of 2^62 lies far in the future. Taken as it stands, it would put the end of the day
    // out of reach, so the time left is checked against the pack's normal length.
    damaged["blocks"]["daily_pack"]["state"]["start_time"] = std::int64_t{1} << 62;

    quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
    engine::JsonReader saved(damaged, "save");
    quests->DescribeState(saved);
    quests->Initialize(game);
    EXPECT_EQ(Open("main_quests"), "b ");
    EXPECT_EQ(Find(taken->Id())->QuestRewardStatus(), QuestRewardStatus::Taken);
    const auto day = std::dynamic_pointer_cast<const TimeQuestBlock>(quests->FindBlock("daily_pack"));
    EXPECT_LE(quests->GetQuestBlockExpireTime(*day), day->TimeDuration());
    EXPECT_EQ(stage.TakeErrors().size(), 2u) << "the makers hear of it";
}

TEST_F(QuestsTest, StartedQuestsKeepTheirNumbersWhenOthersArePublished) {
    const std::vector<QuestBlockConfig> first = game.blocks;
    const auto change = [&](const std::function<void(QuestConfig&)>& of) {
        for (QuestBlockConfig& block : game.blocks)
            std::ranges::for_each(block.quests, of);
    };
    // Each case changes what the game publishes after the quests were started and finished. The
    // first one, for example, raises a daily goal from 5 to 15 and removes the rewards, which must
    // not undo or devalue work already done.
    const std::pair<const char*, std::function<void()>> published[] = {
        {"they ask for more and pay less",
         [&] {
             change([](QuestConfig& quest) {
                 quest.maxProgressValue *= 3;
                 quest.rewards.clear();
                 quest.keysAmount = 0;
             });
         }},
        {"other quests", [&] { change([](QuestConfig& quest) { quest.id += " of spring"; }); }},
        {"none at all", [&] { game.blocks.clear(); }},
        {"a shorter day", [&] { game.blocks[1].timeDuration = 1; }},
    };
    for (const auto& [what, publish] : published) {
        SCOPED_TRACE(what);
        game.blocks = first;
        // The rewards go into the published quests and not into the shipped ones. Gold paid after
        // the change can therefore come from neither the shipped settings nor the new ones, but
        // from what the save kept.
        change([](QuestConfig& quest) { quest.rewards = {{.id = "gold", .amount = 50}}; });
        quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
        quests->Initialize(game);
        Finish("daily_pack");
        quests->UpdateQuest("a", 10);
        const std::string today = Open("daily_pack");
        publish();
        // The second restart saves a state that was itself loaded, so the kept settings must
        // survive being written again.
        for (int night = 0; night < 2; ++night)
            StartAgain();
        EXPECT_EQ(Open("daily_pack"), today);
        // Searches within the list, since newly published quests may be open beside the finished
        // one.
        EXPECT_NE(Open("main_quests").find("a+ "), std::string::npos);
        game.paid.clear();
        game.gold = 0;
        quests->TakeReward(*Find("a"));
        stage.Advance(engine::Seconds(11));
        // One main quest and two daily ones at 50 each make 150. The 11 seconds end the day of 10,
        // which pays the daily rewards.
        EXPECT_EQ(game.gold, 150) << game.paid;
    }
}

TEST_F(QuestsTest, MainQuestsUseTheNewestNumbersUntilTheyAreDone) {
    quests->UpdateQuest("a", 6);
    // Copied before the goal is raised, so it still asks for 10 when it is put back at the end.
    const std::vector<QuestBlockConfig> whole = game.blocks;
    game.blocks[0].quests.front().maxProgressValue = 20;
    StartAgain();
    EXPECT_EQ(Find("a")->MaxProgressValue(), 20);
    game.blocks[0].quests.erase(game.blocks[0].quests.begin());
    StartAgain();
    EXPECT_TRUE(Find("a")) << "he can finish it as it was shipped";
    // Now neither the published nor the shipped list has the quest, so there are no settings to
    // show it with.
    game.shipped = game.blocks;
    StartAgain();
    EXPECT_EQ(Find("a"), nullptr) << "nobody knows it";
    game.blocks = whole;
    StartAgain();
    ASSERT_TRUE(Find("a"));
    // The count has come through four restarts, during one of which the quest was unknown.
    // Progress of an unknown quest must stay in the save, or it would be lost as soon as the quest
    // returns.
    EXPECT_EQ(Find("a")->Counted(), 6);
}

// An older version has saved two quests without their settings. The game still has one of them, which continues, and no
// longer knows the other.
TEST_F(QuestsTest, UnknownDailyQuestsAreReplaced) {
    engine::JsonWriter save;
    quests->DescribeState(save);
    engine::Json older = save.Result();
    engine::Json& pack = older["blocks"]["daily_pack"];
    const std::string kept = quests->FindBlock("daily_pack")->ActiveQuests().front()->Id();
    // Replaces the pack's entries with bare progress. The kept quest must find its settings in the
    // game's own list, while "x" has none there.
    pack["data"] = {{kept, {{"progress_value", 3}}}, {"x", {{"progress_value", 5}}}};
    quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
    engine::JsonReader saved(older, "save");
    quests->DescribeState(saved);
    quests->Initialize(game);
    // The unknown quest's place is filled again, so the pack is back at the two quests it should
    // have.
    EXPECT_EQ(quests->FindBlock("daily_pack")->ActiveQuests().size(), 2u);
    EXPECT_EQ(Find(kept)->Counted(), 3);
}

// The player's own services have the shipped quests, and his friends have published others.
TEST_F(QuestsTest, PublishedDailyQuestsContinueOnlyAtTheirOwnServices) {
    const auto play = [&](const char* services) {
        game.isPublished = *services;
        // Starts from the shipped blocks each time, so that nothing published for the last visit
        // remains.
        game.blocks = game.shipped;
        if (game.isPublished)
            game.blocks[1].quests = {GoldQuests::Gold("theirs", 5, 2)};
        StartAgain(services);
    };
    const std::string home = Open("daily_pack");
    play("friends");
    EXPECT_EQ(Open("daily_pack"), home) << "quests that began with the shipped numbers continue at all services";
    stage.Advance(engine::Seconds(11));
    // The pack asks for two quests but the published list has one, which is then the whole pack.
    EXPECT_EQ(Open("daily_pack"), "theirs ");
    quests->UpdateQuest("theirs", 5);
    play("");
    // The friends' pack is set aside and not discarded: it comes back below with its finished
    // quest, while this one keeps its own progress.
    const std::string next = Open("daily_pack");
    EXPECT_EQ(next.find("theirs"), std::string::npos);
    quests->UpdateQuest(quests->FindBlock("daily_pack")->ActiveQuests().front()->Id(), 5);
    play("friends");
    EXPECT_EQ(Open("daily_pack"), "theirs+ ");
    game.paid.clear();
    stage.Away(engine::Seconds(20));
    StartAgain();
    // Counts payouts by their trailing spaces, since the ids differ in length. One finished quest
    // from each pack is due, though just one pack is on screen.
    EXPECT_EQ(std::ranges::count(game.paid, ' '), 2) << "both days are over: " << game.paid;
    play("");
    EXPECT_EQ(std::ranges::count(game.paid, ' '), 2) << "once";
}

TEST_F(QuestsTest, EnoughKeysOpenTheChest) {
    // A chest that opens again uses up its keys at once, and the other kind waits for the next
    // day. Both must end with the same remainder.
    for (const bool opensAgain : {true, false}) {
        game.blocks[1].chestConfig->resetAfterComplete = opensAgain;
        quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
        quests->Initialize(game);
        game.paid.clear();
        quests->TakeChestReward("daily_pack");
        EXPECT_EQ(game.paid, "") << "it has no key";
        Finish("daily_pack");
        // Loops over a copy, so that it does not matter what taking a reward does to the block's
        // own list.
        for (const QuestPtr& quest : std::vector(quests->FindBlock("daily_pack")->ActiveQuests()))
            quests->TakeReward(*quest);
        StartAgain();
        game.paid.clear();
        // Taken after the flag was set, so restoring it below keeps the kind of chest that this
        // round is about.
        const std::vector<QuestBlockConfig> first = game.blocks;
        // The 4 keys already earned are enough for the 3 that the chest asked for when the day
        // began. The higher price must not close a chest that was already earned.
        game.blocks[1].chestConfig->keysAmountToComplete = 9;
        StartAgain();
        for (int i = 0; i < 3; ++i)
            quests->TakeChestReward("daily_pack");
        EXPECT_EQ(game.paid, "chest ") << "once, though the next one asks for more keys";
        game.blocks = first;
        StartAgain();
        // Opening costs 3 of the 4 keys. The chest that opens again shows 1 immediately; the other
        // still shows 4 and is charged when the day changes.
        EXPECT_EQ(quests->FindBlock("daily_pack")->QuestBlockChest()->StoredKeysCount(), opensAgain ? 1 : 4);
        stage.Advance(engine::Seconds(12));
        EXPECT_EQ(quests->FindBlock("daily_pack")->QuestBlockChest()->StoredKeysCount(), 1)
            << "the remaining key counts for the next chest";
    }
}

TEST_F(QuestsTest, DamagedQuestsDoNotPayAgainAndAgain) {
    // Three kinds of bad settings at once: a day without length, a chest without a price and one
    // id used twice. Each could otherwise pay or start afresh without end.
    QuestBlockConfig& day = game.blocks[1];
    day.timeDuration = 0;
    day.chestConfig->keysAmountToComplete = 0;
    day.quests = {GoldQuests::Gold("d", 5, 0), GoldQuests::Gold("d", 5, 0)};
    quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
    quests->Initialize(game);
    // Holding the old block keeps it in memory, so a replacement could not get the same address
    // and pass the comparison below.
    const auto block = quests->FindBlock("daily_pack");
    EXPECT_EQ(Open("daily_pack"), "d ");
    quests->TakeChestReward("daily_pack");
    stage.Advance(engine::Seconds(3));
    EXPECT_EQ(game.paid, "");
    EXPECT_EQ(quests->FindBlock("daily_pack"), block) << "no new ones every second";
}

TEST_F(QuestsTest, FreshQuestsCostCrystals) {
    IGameAdapter& wallet = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    wallet.AddHardCurrency(foundation::PDouble(30));
    Finish("daily_pack");
    const QuestPtr old = quests->FindBlock("daily_pack")->ActiveQuests().front();
    std::string news;
    const auto onFail = [&](std::int64_t code, const std::string&) { news += std::to_string(code) + " "; };
    quests->OnBlockReset.Connect(quests.get(), [&](const std::string& block) { news += block + " "; });
    quests->ProcessResetBlock(
        "daily_pack", [&] { news += "done "; }, onFail);
    // The caller's own callback comes before the signal, and a failure would have added its code.
    EXPECT_EQ(news, "done daily_pack ");
    EXPECT_EQ(wallet.CurrencyAmount(), "10");
    EXPECT_EQ(game.paid.size(), 6u) << "he gets the rewards that he had earned";
    // The check is by object and not by id, as the same id may well have been drawn again.
    EXPECT_FALSE(quests->FindBlock("daily_pack")->Holds(*old));

    // Brings the wallet to 20, exactly the price, so that the two refusals below cannot be due to
    // a lack of crystals.
    wallet.AddHardCurrency(foundation::PDouble(10));
    news.clear();
    quests->ProcessResetBlock("event_quests", {}, onFail);
    const QuestBlockConfig day = game.blocks[1];
    game.blocks.pop_back();
    quests->ProcessResetBlock("daily_pack", {}, onFail);
    // A block that does not exist gives -1, and one that the game no longer offers gives -2.
    // Neither raises the reset signal, whose block name would appear here.
    EXPECT_EQ(news, "-1 -2 ");
    EXPECT_EQ(wallet.CurrencyAmount(), "20") << "a reset that fails costs nothing";
    EXPECT_NE(Open("daily_pack"), "") << "and he keeps those that he has";
}

TEST_F(QuestsTest, DailyRewardsArriveOnceIfTheGameIsKilledMeanwhile) {
    QNGC::Feature<CoreDefaultsFeature>()->GameAdapter()->AddHardCurrency(foundation::PDouble(30));
    Finish("daily_pack");
    std::vector<std::pair<std::string, engine::Json>> saves;
    // Saves at the worst moment, right after each payout and in the middle of the reset. The quest
    // must count as taken before the game is asked to pay, or the save would offer a reward that
    // has already arrived.
    game.onPaid = [&] {
        engine::JsonWriter save;
        quests->DescribeState(save);
        saves.emplace_back(game.paid, save.Result());
    };
    quests->ProcessResetBlock("daily_pack", {}, {});
    ASSERT_EQ(saves.size(), 2u);
    // Switched off before the loop, because a payout during it would add to the list being looped
    // over.
    game.onPaid = {};
    for (const auto& [paid, save] : saves) {
        // Puts the log back to what had been paid when the save was made. After the first payout
        // that is 3 characters, and loading plus collecting must add the missing 3; after the
        // second, nothing may be added.
        game.paid = paid;
        quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
        engine::JsonReader saved(save, "save");
        quests->DescribeState(saved);
        quests->Initialize(game);
        for (const QuestPtr& quest : std::vector(quests->FindBlock("daily_pack")->ActiveQuests()))
            quests->TakeReward(*quest);
        EXPECT_EQ(game.paid.size(), 6u) << game.paid << "after " << paid;
    }
}

TEST_F(QuestsTest, BlocksCanBeReadFromJson) {
    const auto json = engine::Json::parse(R"({
        "event_quests": {"order": 3, "quests": {
            "x": {"id": "x", "type": "gold", "max_progress_value": 7, "progress_override": 70, "keys_amount": {"Value": 2, "IsNegative": false},
                "rewards": [{"award_id": "award_gold", "count_value": 2.5}]},
            "y": {"id": "y", "type": "other"}, "z": {"id": "x", "type": "wave"}}},
        "week_pack": {"time_duration": 9, "random_quests_count": 1, "chest": {"type": "Wood"}},
        "unknown": {}})");
    // Uses the factory of the feature from SetUp, which is then replaced by one that starts with
    // these blocks.
    game.blocks = quests->QuestConfigsFactory().CreateBlockConfigs(json);
    quests = std::make_unique<QuestsFeature>(QuestsFeatureConfig());
    quests->Initialize(game);
    ASSERT_EQ(quests->QuestsBlocks().size(), 2u);
    EXPECT_EQ(Open("event_quests"), "x ");
    EXPECT_EQ(Find("x")->Config().keysAmount, 2);
    EXPECT_EQ(Find("x")->ProgressCount(), 70);
    EXPECT_EQ(Find("x")->Config().rewards.front().amount, 2.5);
    // The chest in the JSON gives no number of keys, and it then asks for one.
    EXPECT_EQ(quests->FindBlock("week_pack")->QuestBlockChest()->KeysAmountToComplete(), 1);
    Finish("event_quests");
    quests->TakeReward(*Find("x"));
    // Unlike a main quest, which leaves its block when its reward is taken, this one remains and
    // is marked as taken.
    EXPECT_EQ(Open("event_quests"), "x- ") << "it stays until the event is over";
    EXPECT_TRUE(quests->FindBlock("event_quests")->AllQuestsCompleted());
}

}  // namespace
}  // namespace framework
