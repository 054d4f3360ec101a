#include <filesystem>
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/Preferences.h"
#include "engine/phone/PhoneScript.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/moments/Moments.h"

namespace framework {
namespace {

class DeliveriesTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        Open();
    }
    void Open() {
        WaitForMenu(stage);
        List().SetReceiver("gold", [](const Delivery& delivery) {
            game::Saves::Get().PutInt("gold", Gold() + delivery.content.get<int>());
            game::Saves::Get().Save();
            return true;
        });
        List().SetReceiver("later", [this](const Delivery&) { return canReceive; });
        List().SetReceiver("damaged", [](const Delivery&) -> bool { throw engine::Error("damaged"); });
        stage.Advance(engine::Seconds(1));
    }
    void Restart() {
        stage.Restart();
        Open();
    }
    // Returns true if the player has certainly received the delivery.
    bool Add(Delivery delivery) {
        bool isCertain = false;
        stage.app->Start([](Delivery what, bool& result) -> engine::Task<> {
            result = (co_await List().Add(std::move(what))).Success();
        }(std::move(delivery), isCertain));
        stage.Advance(engine::Seconds(1));
        return isCertain;
    }
    static Deliveries& List() { return QNGC::Feature<SaveFeature>()->Deliveries(); }
    static int Gold() { return game::Saves::Get().GetInt("gold"); }

    bool canReceive = false;
};

TEST_F(DeliveriesTest, ADeliveryArrivesOnceIfTheGameIsKilledAtAnyMoment) {
    engine::Moments moments(stage.app->Options().data);
    ASSERT_TRUE(Add({.id = "1", .kind = "gold", .content = 10}));
    moments.Stop();
    ASSERT_GT(moments.Count(), 2u);
    bool isNoted = false;
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        stage.app.reset();
        moments.GoBackTo(i);
        Restart();
        EXPECT_TRUE(Gold() == 10 || (Gold() == 0 && !isNoted)) << "moment " << i;
        isNoted = isNoted || Gold() == 10;
        EXPECT_TRUE(Add({.id = "1", .kind = "gold", .content = 10})) << "the store tells of it again";
        EXPECT_EQ(Gold(), 10);
    }
}

TEST_F(DeliveriesTest, ADeliveryThatMustWaitDoesNotDelayOthers) {
    EXPECT_FALSE(Add({.id = "0", .kind = "damaged"}));
    EXPECT_FALSE(Add({.id = "1", .kind = "later"}));
    EXPECT_FALSE(Add({.id = "2", .kind = "gold", .castle = "another one", .content = 5}));
    EXPECT_TRUE(Add({.id = "3", .kind = "gold", .content = 10}));
    canReceive = true;
    Restart();
    EXPECT_TRUE(List().HasReceived("1"));
    EXPECT_FALSE(List().HasReceived("2"));
    EXPECT_EQ(Gold(), 10);
    EXPECT_THAT(stage.TakeErrors(), testing::Each(testing::HasSubstr("The delivery 0: damaged")));
}

TEST_F(DeliveriesTest, ManyGiftsAtOncePushOutNoWaitingPurchase) {
    List().Note({.id = "a purchase that isn't paid yet", .kind = "later"});
    std::vector<Delivery> gifts;
    for (int i = 0; i < 150; ++i)
        gifts.push_back({.id = std::to_string(i), .kind = "gold", .content = 1});
    stage.app->Start([](auto all) -> engine::Task<> { co_await List().Add(std::move(all)); }(gifts));
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(Gold(), 150);
    canReceive = true;
    Restart();
    EXPECT_TRUE(List().HasReceived("a purchase that isn't paid yet"));
}

TEST_F(DeliveriesTest, AFullListKeepsEverythingThatTheCastleWaitsFor) {
    for (int i = 0; i < 150; ++i)
        List().Note({.id = std::to_string(i), .kind = "later"});
    canReceive = true;
    Restart();
    for (int i = 0; i < 150; ++i)
        EXPECT_TRUE(List().HasReceived(std::to_string(i))) << i;
}

TEST_F(DeliveriesTest, ARestoredListDeliversNothingAgain) {
    engine::PhoneScript().Next("games/commit", 5, 0);  // no save reaches the cloud, so the list keeps the delivery
    ASSERT_TRUE(Add({.id = "1", .kind = "gold", .content = 10}));
    const std::string backup = engine::Preferences::Get().GetText("deliveries");
    Restart();
    ASSERT_TRUE(Add({.id = "2", .kind = "gold", .content = 10}));
    EXPECT_NE(engine::Preferences::Get().GetText("deliveries"), backup) << "the cloud has the first one";
    engine::Preferences::Get().Set("deliveries", backup);
    engine::Preferences::Get().Flush();
    Restart();
    EXPECT_EQ(Gold(), 20);
}

// A castle forgets the ids of old deliveries. The castle's old state in the cloud must not bring them again.
TEST_F(DeliveriesTest, TheCastlesOwnPastBringsNothingAgain) {
    ASSERT_TRUE(Add({.id = "first", .kind = "gold", .content = 1'000}));
    stage.Advance(engine::Seconds(5));
    engine::PhoneScript().Next("games/commit", 5, 0);
    for (int i = 0; i < 320; ++i) {
        List().Note({.id = std::to_string(i), .kind = "gold", .content = 1});
        if (i % 80 == 79) {
            List().HandOut();
            stage.Advance(engine::Seconds(1));
        }
    }
    ASSERT_EQ(Gold(), 1'320);
    Restart();
    stage.Advance(engine::Seconds(10));
    EXPECT_EQ(Gold(), 1'320);
}

// Without a cloud, purchases stay in the device's list for ever, and the castle must not forget that it has them.
TEST_F(DeliveriesTest, OldPurchasesDoNotComeAgainWithoutACloud) {
    canReceive = true;
    engine::PhoneScript().Next("games/commit", 5, 0);
    for (int i = 0; i < 350; ++i)
        List().Note({.id = std::to_string(i), .kind = i < 30 ? "gold" : "later", .content = 1, .isPaid = i < 30});
    List().HandOut();
    stage.Advance(engine::Seconds(1));
    ASSERT_EQ(Gold(), 30);
    Restart();
    EXPECT_EQ(Gold(), 30);
}

// Another device has continued from an old state of the castle, and the player gives that up.
TEST_F(DeliveriesTest, AnotherStateOfTheCastleBringsNoOldDeliveryAgain) {
    canReceive = true;
    ASSERT_TRUE(Add({.id = "paid", .kind = "gold", .content = 10}));
    const Save givenUp = QNGC::Feature<SaveFeature>()->GenerateSave();
    for (int i = 0; i < 320; ++i) {
        List().Note({.id = std::to_string(i), .kind = "later"});
        if (i % 80 == 79) {
            List().HandOut();
            stage.Advance(engine::Seconds(1));
        }
    }
    List().OnGivenUp(givenUp);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(Gold(), 10);
}

TEST_F(DeliveriesTest, ManyBattlesDoNotHideAPurchaseOfACastleThatIsGivenUp) {
    canReceive = true;
    ASSERT_TRUE(Add({.id = "paid", .kind = "gold", .content = 10}));
    for (int i = 0; i < 20; ++i)
        List().Note({.id = std::to_string(i), .kind = "later"});
    List().HandOut();
    const Save givenUp = QNGC::Feature<SaveFeature>()->GenerateSave();
    const std::filesystem::path data = stage.app->Options().data;
    stage.app.reset();
    std::filesystem::remove_all(data);
    Restart();
    ASSERT_EQ(Gold(), 0) << "a new castle";
    List().OnGivenUp(givenUp);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(Gold(), 10);
}

TEST_F(DeliveriesTest, AnImportedCastleReceivesWhatOnlyTheOneBeforeItHad) {
    SaveFeature* save = QNGC::Feature<SaveFeature>();
    const Save stranger = save->GenerateSave();
    const std::filesystem::path data = stage.app->Options().data;
    stage.app.reset();
    std::filesystem::remove_all(data);
    Restart();
    int gold = 0;
    for (const bool isStranger : {false, true}) {
        save = QNGC::Feature<SaveFeature>();
        const Save imported = isStranger ? stranger : save->GenerateSave();
        ASSERT_TRUE(Add({.id = "paid " + std::to_string(gold), .kind = "gold", .content = 10}));
        stage.Advance(engine::Seconds(5));
        ASSERT_TRUE(List().All().empty()) << "the cloud has it";
        save->Save(SaveOptions().WithEncodedSaveOverride(
            save->SaveCodecFactory().Create()->EncodeSave(save->Complete(imported))));
        stage.Advance(engine::Seconds(1));
        Restart();
        EXPECT_EQ(Gold(), gold += 10);
    }
}

// The list is full of deliveries that belong to another castle, or that can't be received yet.
TEST_F(DeliveriesTest, AFullListHoldsUpNoNewDelivery) {
    for (const Delivery& waiting : {Delivery{.kind = "gold", .castle = "another one"}, Delivery{.kind = "later"}}) {
        for (int i = 0; i < 100; ++i) {
            Delivery one = waiting;
            one.id = waiting.kind + std::to_string(i);
            List().Note(one);
        }
        EXPECT_TRUE(Add({.id = "paid while others wait: " + waiting.kind, .kind = "gold", .content = 10}));
    }
    EXPECT_EQ(Gold(), 20);
}

}  // namespace
}  // namespace framework
