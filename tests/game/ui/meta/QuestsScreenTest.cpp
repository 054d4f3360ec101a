#include <algorithm>

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/TimeQuestBlock.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFragment.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::QuestPtr;

class QuestsScreenTest : public framework::StartedGame {
public:
    static framework::QuestsFeature& Quests() { return *framework::QNGC::Feature<framework::QuestsFeature>(); }
    static std::int64_t Gold() { return MetaMoneyController::Get().DirectValue().ToLong(); }
    static void Finish(const char* block) {
        for (const QuestPtr& quest : std::vector(Quests().FindBlock(block)->ActiveQuests()))
            Quests().UpdateQuest(quest->Id(), 1'000'000);
    }
    int Rows() const {
        const auto widgets = engine::VisibleWidgets(*stage.app);
        return static_cast<int>(std::ranges::count_if(
            widgets, [](const engine::Widget& one) { return one.path.ends_with("End/Button/Title"); }));
    }
};

TEST_F(QuestsScreenTest, ACompletedQuestGivesItsRewardOnce) {
    EXPECT_EQ(TextOf("Quests/Badge/Amount"), "");
    Quests().UpdateQuest("story_1", 2);
    EXPECT_EQ(TextOf("Quests/Badge/Amount"), "1");
    Tap("Menu/Quests");
    stage.Advance(Seconds(1.5f));
    EXPECT_EQ(TextOf("QuestRow/End/Button/Title"), "Take") << "quests with a reward to take come first";
    const std::int64_t before = Gold();
    Tap("QuestRow/End/Button[0]");
    EXPECT_EQ(Gold(), before + 30);
    EXPECT_EQ(CrystalController::Get().DirectValue(), 3);
    EXPECT_EQ(TextOf("Quests/Badge/Amount"), "");
    EXPECT_EQ(TextOf("QuestRow/End/Button/Title"), "Go") << "the next one of the story has come";
}

TEST_F(QuestsScreenTest, TheLongestQuestTitleFitsItsRow) {
    Tap("Menu/Quests");
    auto& title = *engine::Scenes::Get().FindObject("QuestRow/Title")->Get<engine::Text>();
    title.text = "Win in the arena while your castle is in age 3";
    EXPECT_EQ(title.Layout().characters, static_cast<int>(title.text.size()));
}

TEST_F(QuestsScreenTest, OtherQuestsAreShownAfterTheMainQuests) {
    Finish("main_quests");
    for (const QuestPtr& quest : Quests().FindBlock("main_quests")->ActiveQuests())
        quest->SetRewardTaken();
    Tap("Menu/Quests");
    EXPECT_EQ(TextOf("QuestRow/End/Button/Title"), "Go");
}

// When a tab opens, it shows the rewards only for a moment, so nobody has time to scroll them.
TEST_F(QuestsScreenTest, AllRewardsOfAQuestFitItsRow) {
    Tap("Menu/Quests");
    for (int tab = 0; tab < 4; ++tab) {
        Tap("QuestTab[" + std::to_string(tab) + "]");
        int seen = 0;
        for (const engine::Widget& one : engine::VisibleWidgets(*stage.app))
            if (one.path.ends_with("QuestReward/Amount")) {
                const engine::Object& list = *one.object->Parent()->Parent();
                EXPECT_LE(engine::UiRect::Of(list)->Size().x, engine::UiRect::Of(*list.Parent())->Size().x) << tab;
                ++seen;
            }
        EXPECT_GT(seen, 0) << tab;
    }
}

TEST_F(QuestsScreenTest, AnOpenScreenShowsTheNewDaysQuests) {
    Finish("daily_pack");
    Tap("Menu/Quests");
    EXPECT_EQ(TextOf("QuestTab/Badge/Amount"), "4") << "the tab with a reward to take is open";
    Tap("QuestRow/End/Button[0]");
    const std::int64_t before = Gold();
    const auto day = std::dynamic_pointer_cast<framework::TimeQuestBlock>(Quests().FindBlock("daily_pack"));
    day->SetStartTime(day->StartTime() - day->TimeDuration() - 1);
    stage.Advance(Seconds(2));
    EXPECT_EQ(Gold(), before + 3 * 40) << "three were left";
    EXPECT_EQ(TextOf("UntakenRewards/Rewards/RewardTile/Amount"), "120") << "one window tells what they brought";
    Tap("UntakenRewards/Continue");
    EXPECT_EQ(TextOf("QuestTab/Badge/Amount"), "");
    EXPECT_EQ(TextOf("QuestRow/End/Button/Title"), "Go") << "the new ones stand there";
    EXPECT_FALSE(engine::Scenes::Get().FindObject("Take/Open")->Get<engine::Graphic>()->greyed) << "and their keys";
}

TEST_F(QuestsScreenTest, TheCalendarShowsPresentFutureAndPastEvents) {
    const auto now = static_cast<std::int64_t>(stage.utc);
    const auto event = [now](int id, int place, int start, int end) {
        framework::EventsItemData made;
        made.eventId = id;
        made.place = place;
        made.startDate = now + start * 3600;
        made.endDate = now + end * 3600;
        return made;
    };
    framework::EventsData calendar;
    calendar.historyEvents = {event(2, 3, -98, -50)};
    calendar.currentEvents = {event(1, 0, -5, 50)};
    calendar.futureEvents = {event(2, 0, 50, 98)};
    framework::QNGC::Feature<framework::ScreensFeature>()->CoreScreensSystem().OpenFragment(
        framework::CoreFragmentKind::Events);
    stage.Advance(Seconds(1));
    auto& fragment = *engine::Scenes::Get().FindObject("Events")->Get<framework::EventsFragment>();
    fragment.Show(calendar);
    stage.Frames();
    const auto told = [this] {
        std::string all;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("EventRow/Text"))
                all += widget.text + ". ";
        return all;
    };
    EXPECT_EQ(told(), "2 days left. Begins in 2 days. Your place: 3. ");
    calendar.currentEvents.clear();
    calendar.futureEvents.clear();
    fragment.Show(calendar);
    stage.Frames();
    EXPECT_EQ(told(), "Your place: 3. ");
    auto& day = *engine::Scenes::Get().FindObject("EventGroup")->Get<framework::EventsDateContainerController>();
    day.AddEvent({});
    EXPECT_EQ(TextOf("EventGroup/Head/Count"), "2 events");
}

TEST_F(QuestsScreenTest, FourQuestsOpenTheChest) {
    const int cards = UnitsCards::GetUnitCard(101) + UnitsCards::GetUnitCard(111);
    Finish("daily_pack");
    Tap("Menu/Quests");
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(TextOf("Take/Open/Title"), "");
        Tap("QuestRow/End/Button[0]");
    }
    stage.Advance(Seconds(1));
    const auto isMarked = [](const char* button) {
        return engine::Scenes::Get().FindObject(std::string(button) + "/Chest") != nullptr;
    };
    EXPECT_TRUE(isMarked("Menu/Quests") && isMarked("QuestTab")) << "no badge counts the chest";
    Tap("Take/Open");
    stage.Advance(Seconds(2));
    EXPECT_NE(TextOf("ChestOpening/Continue/Title"), "") << "it opens in front of the quests";
    EXPECT_GT(UnitsCards::GetUnitCard(101) + UnitsCards::GetUnitCard(111), cards - 1);
    for (int i = 0; i < 12 && !TextOf("ChestOpening/Continue/Title").empty(); ++i)
        Tap("ChestOpening/Continue");
    stage.Advance(Seconds(1));
    EXPECT_FALSE(isMarked("Menu/Quests") || isMarked("QuestTab"));
    Tap("Chest/Arrow");
    EXPECT_EQ(TextOf("Progress/Bar/Amount"), "0/3") << "and they are there again";
}

TEST_F(QuestsScreenTest, TheChestIsShownWhenItGetsAKey) {
    Quests().UpdateQuest(Quests().FindBlock("daily_pack")->ActiveQuests().front()->Id(), 1'000'000);
    Tap("Menu/Quests");
    stage.Advance(Seconds(2));
    const auto sees = [this](const char* keys) { return TextOf("Progress/Bar/Amount") == keys; };
    EXPECT_FALSE(sees("0/3"));
    Tap("Chest/Arrow");
    stage.Advance(Seconds(1.5f));
    EXPECT_TRUE(sees("0/3"));
    Quests().UpdateQuest("story_1", 1);
    stage.Advance(Seconds(1.5f));
    EXPECT_FALSE(sees("0/3")) << "there is work to do";
    Tap("QuestRow/End/Button[0]");
    stage.Advance(Seconds(1.5f));
    EXPECT_TRUE(sees("1/3")) << "a key has come";
    stage.Advance(Seconds(4));
    EXPECT_FALSE(sees("1/3"));
}

TEST_F(QuestsScreenTest, AQuestOpensTheScreenWhereItIsDone) {
    const struct {
        const char *quest, *place, *title;
    } cases[] = {{"goal_castle_health", "TownHall/Panel/Ribbon/Title", "Town hall"},
                 {"goal_mine", "GoldMine/Panel/Ribbon/Title", "Gold mine"}};
    for (const auto& c : cases) {
        Tap("Menu/Quests");
        const auto& all = Quests().FindBlock("main_quests")->ActiveQuests();
        const auto quest = std::ranges::find(all, c.quest, [](const QuestPtr& one) { return one->Id(); });
        Quests().GoToRequest(**quest);
        PressBack();
        EXPECT_NE(TextOf(c.place), "") << c.quest;
        PressBack();
    }
}

}  // namespace
}  // namespace game
