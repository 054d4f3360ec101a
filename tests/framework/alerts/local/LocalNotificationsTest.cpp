/*
 * Checks which notifications the phone is told to show after the player has left, and that these
 * plans are dropped when he returns. Leaving and returning are played by pausing the app's state,
 * and the calls that the phone recorded are then turned into short lines of title and seconds.
 * Some tests plan with a scheduler of their own, others with the chests of the real game. The rest
 * covers tapped notifications, leftovers of an earlier run, and the two kinds of time that delayed
 * calls and timers follow.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "engine/phone/Notifications.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/alerts/local/AsyncExecutor.h"
#include "framework/alerts/local/LocalNotificationsFeature.h"
#include "framework/alerts/local/NotificationResponder.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/chests/MenuChests.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::AppState;
using testing::ElementsAre;

// Schedules notifications, each some seconds after the player has left.
class Scheduler : public ILocalNotificationScheduler {
public:
    Scheduler(const char* title, std::vector<double> seconds) : title(title), seconds(std::move(seconds)) {}

    // Delivery times are absolute, so the seconds are added to the current time on each call. They
    // are returned in the given order, unsorted, and it is left to the feature to put them in
    // order.
    std::vector<GameNotification> CreateNotifications() override {
        std::vector<GameNotification> all;
        for (const double after : seconds) {
            all.push_back(QNGC::Feature<LocalNotificationsFeature>()->CreateNotification());
            all.back().Title = title;
            all.back().DeliveryTime = now() + after;
        }
        return all;
    }
    // Must be set before the scheduler is asked for notifications, because calling an empty
    // function throws. Add() sets it before it registers the scheduler.
    std::function<double()> now;

private:
    const char* title;
    const std::vector<double> seconds;
};

class LocalNotificationsTest : public StartedGame {
protected:
    // The notifications that the phone will show, such as "Chest 300" for a title that it shows in 300 seconds.
    std::vector<std::string> Coming() {
        std::vector<std::string> coming;
        // Takes the recorded calls away, so each use reports only what has happened since the last
        // one. A cancellation wipes what was collected before it, so only plans that are still
        // valid remain.
        for (const engine::Json& call : std::exchange(engine::PhoneScript().calls, {}))
            if (call["call"] == "notifications/schedule")
                coming.push_back(call["title"].get<std::string>() + " " +
                                 std::to_string(std::lround(call["at"].get<double>() - stage.utc)));
            else if (call["call"] == "notifications/cancel")
                coming.clear();
        return coming;
    }
    // Registers twice on purpose. The second time must change nothing, or each notification would
    // be planned twice.
    void Add(Scheduler& scheduler) {
        scheduler.now = [this] { return stage.utc; };
        Feature().RegisterScheduler(&scheduler);
        Feature().RegisterScheduler(&scheduler);
    }
    static LocalNotificationsFeature& Feature() { return *QNGC::Feature<LocalNotificationsFeature>(); }
};

TEST_F(LocalNotificationsTest, NotificationsArriveInOrderUntilThePlayerReturns) {
    Scheduler chest("chest", {250, 10, 1}), mine("mine", {200, 5000});
    Add(chest);
    Add(mine);
    AppState::Get().SetPaused(true);
    // The one after 1 second is dropped. The one after 10 is put off to 120, and the following
    // ones keep a distance of 300: 200 becomes 420 and 250 becomes 720. 5000 is far enough away to
    // stay. The two schedulers are mixed by time, not listed one after the other.
    EXPECT_THAT(Coming(), ElementsAre("chest 120", "mine 420", "chest 720", "mine 5000"))
        << "notifications that are due now are left out";
    // Returning cancels the plans, and leaving again asks the schedulers anew. Without the
    // cancellation there would be eight.
    AppState::Get().SetPaused(false);
    AppState::Get().SetPaused(true);
    EXPECT_EQ(Coming().size(), 4u) << "planned anew";
    AppState::Get().SetPaused(false);
    EXPECT_THAT(Coming(), ElementsAre());
    // The schedulers are local to this test and registered by address, so they are taken out
    // before they end.
    Feature().UnregisterScheduler(&chest);
    Feature().UnregisterScheduler(&mine);
}

TEST_F(LocalNotificationsTest, TheNextChestIsAnnounced) {
    constexpr int wood = 1, gold = 3;  // the ids of chests that open after five minutes and after three hours
    // The calls are read before the return, since the return cancels the plans and would leave the
    // list empty.
    const auto comingWhileAway = [&] {
        AppState::Get().SetPaused(true);
        std::vector<std::string> coming = Coming();
        AppState::Get().SetPaused(false);
        return coming;
    };
    // Only the soonest chest is announced. The wooden one takes 300 seconds and hides the free
    // one, which is due 14,400 seconds after this call. When 400 seconds have passed, the wooden
    // one is ready and no longer counts, which leaves 14,000. The golden one then comes first
    // again with three hours, or 10,800 seconds.
    ASSERT_TRUE(game::FreeChests::OpenChest(game::ArenaChestCycle::Bonus));
    game::MenuChests::Add(wood);
    game::MenuChests::Add(gold);
    game::MenuChests::StartChestWait(0);
    EXPECT_THAT(comingWhileAway(), ElementsAre("Your chest is open! 300"));
    stage.Advance(engine::Seconds(400));
    EXPECT_THAT(comingWhileAway(), ElementsAre("Your chest is open! 14000"))
        << "the first one waits, and nobody has opened it";
    game::MenuChests::StartChestWait(1);
    EXPECT_THAT(comingWhileAway(), ElementsAre("Your chest is open! 10800"));
    // The app was not paused before, so quitting has to plan the notifications by itself.
    AppState::Get().Quit();
    AppState::Get().TakeEnding();
    EXPECT_THAT(Coming(), ElementsAre("Your chest is open! 10800"))
        << "notifications are planned, too, when the player quits in the game";
}

TEST_F(LocalNotificationsTest, AChestThatCannotBeOpenedIsNotAnnounced) {
    game::Saves::Get().PutInt("count_watched_ads", 99);
    ASSERT_TRUE(game::FreeChests::OpenChest(game::ArenaChestCycle::Ads));
    AppState::Get().SetPaused(true);
    EXPECT_THAT(Coming(), ElementsAre()) << "films come first";
    AppState::Get().SetPaused(false);
}

TEST_F(LocalNotificationsTest, ReportsOnceWhichNotificationWasTapped) {
    // The new notification already has an id, which the phone's script uses below to say which one
    // was tapped.
    GameNotification notification = Feature().CreateNotification();
    notification.Data = NotificationUserData({{"open", "arena"}});
    notification.DeliveryTime = stage.utc + 1000;
    Feature().Manager.ScheduleNotification(notification);
    engine::PhoneScript().Next("notifications/tapped", *notification.Id);

    std::vector<std::string> heard;
    // Returns the subscription, which the caller has to keep for as long as it wants to listen.
    const auto listen = [&](const char* who) {
        return Feature().NotificationResponder().OnNotificationResponded([&heard, who](const NotificationData& tapped) {
            heard.push_back(who + tapped.data.UserData().at("open"));
        });
    };
    // The first listener is told while it subscribes, as no time passes before the check. That
    // uses the report up, so the second one hears nothing.
    const engine::Subscription first = listen("first: "), second = listen("second: ");
    EXPECT_THAT(heard, ElementsAre("first: arena"));
    // Coming back lets the game ask the phone again, which must not repeat the old report.
    stage.Away(engine::Seconds(5));
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(heard.size(), 1u) << "nothing new was tapped";
}

TEST_F(LocalNotificationsTest, OldPlansAndChannelsAreGoneAfterAnUpdate) {
    engine::Notifications::Get().AddChannel({.id = "old"});
    // Lies more than a day ahead, so it is not simply delivered during the restart.
    engine::Notifications::Get().Schedule({.title = "old", .at = static_cast<std::int64_t>(stage.utc) + 100'000});
    stage.Restart(engine::Seconds(5));
    WaitForMenu(stage);
    EXPECT_THAT(engine::Notifications::Get().Channels(), ElementsAre("channel_id"));
    // Broken text gives an empty map instead of an exception.
    EXPECT_TRUE(NotificationUserData("{broken").UserData().empty());
}

TEST_F(LocalNotificationsTest, DelayedCallsUseRealTimeAndTimersUseGameTime) {
    AsyncExecutor& executor = AsyncExecutor::Instance();
    int calls = 0;
    executor.ExecuteDelayed([&] { ++calls; }, 1);
    const auto timer = executor.StartTimer(1);
    const engine::Referable pause;
    // With the game's clock held, two seconds are enough for the delayed call, but the timer of
    // one second does not move.
    engine::Clock::Get().Hold(pause);
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(timer->Elapsed());
    engine::Clock::Get().LetGo(pause);
    executor.ExecuteDelayed([&] { ++calls; }, 1);
    // Drops the second call, which is still pending, so the count stays at 1. The timer that was
    // handed out before goes on and elapses.
    executor.DisposeInstance();
    stage.Advance(engine::Seconds(2));
    EXPECT_TRUE(timer->Elapsed());
    EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace framework
