#include "engine/data/JsonArchive.h"
#include "engine/web/Web.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/Warehouse.h"
#include "game/goods/MetaMoneyController.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class ResourcesTest : public InClans {
public:
    void SetUp() override {
        InClans::SetUp();
        Join(ClanRole::Member);
        OpenClans();
    }
    static Warehouse& Store() { return *Core().Modules.Get<Warehouse>(); }
    void Receive(int gifts, std::int64_t resource) {
        const std::string wish = std::to_string(
            Service()
                .chat.lines.Where("clan_id = ? and player_id = ? order by id desc", id, Core().PlayerId())
                .at(0)
                .item.id);
        for (const services::Player& friendly : MembersOf("role > 0"))
            if (friendly.id != Core().PlayerId() && gifts-- > 0)
                Service().warehouse.Give(
                    {.playerId = friendly.id, .requestId = wish, .resourceId = resource, .value = 20});
    }
};

TEST_F(ResourcesTest, OneTapSendsARequestAndARefusalIsShown) {
    Pages().ShowResourceRequests();
    Wait();
    Keep("ask");
    EXPECT_EQ(TextOf("ResourceRow/Title"), "Gold");
    Tap("ResourceRow/End/Button[0]");
    Wait();
    EXPECT_EQ(Store().RequestsCount(), 1);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat") << "where his friends see it";
    Pages().ShowResourceRequests();
    Wait();
    Tap("ResourceRow[0]");
    Wait();
    Keep("ask_refused");
    EXPECT_EQ(Store().RequestsCount(), 1) << "not again so soon";
    EXPECT_EQ(TextOf("TopStrip/Title"), "Ask the clan");
    Tap("ResourceRow[1]");
}

TEST_F(ResourcesTest, ARequestWithALostAnswerIsNotSentTwice) {
    Pages().ShowResourceRequests();
    Wait();
    Service().script.Next("clan-user/request-resource", {{"$delay", 30}});
    Tap("ResourceRow/End/Button[0]");
    Wait(15);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat");
    EXPECT_EQ(Store().RequestsCount(), 1);
    EXPECT_FALSE(Store().IsRequestAvailableByTime());
}

TEST_F(ResourcesTest, ALeavingMemberKeepsHisGifts) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    Receive(2, -1);
    ASSERT_TRUE(Ended(Store().TryToValidateWithServer(true)).Success());
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    Put(remote::ClanChatFeedItemType::ResourceRequest, {.resourceId = -1, .value = 200}, Core().PlayerId());
    Receive(1, -1);  // the device doesn't know this gift yet
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    Wait(3);
    EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 60);
    EXPECT_TRUE(Store().IncomingDonations().empty());
}

// Two of the four gifts can't be taken: a card that an update has removed, and a negative amount from dishonest
// services. The other two arrive, even the one that the services have forgotten since the device heard of it.
TEST_F(ResourcesTest, AnInvalidGiftDoesNotBlockOthers) {
    constexpr std::int64_t unknown = 9'999;
    const auto give = [&](std::int64_t resource, double value = 20) {
        Service().warehouse.gifts.Put({.line = 1,
                                       .resourceId = resource,
                                       .date = Service().Now(),
                                       .requesterId = Core().PlayerId(),
                                       .giverId = leader.id,
                                       .value = value});
    };
    give(-1);
    Service().script.Next("clan-user/grab-resources", "silent");
    Ended(Store().TryToValidateWithServer(true));
    for (services::Warehouse::Gift gift : Service().warehouse.gifts.Where("true")) {
        gift.requesterId = leader.id;
        Service().warehouse.gifts.Put(gift);
    }
    give(-1);
    give(unknown);
    give(-1, -30);
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    EXPECT_TRUE(Ended(Store().TryToValidateWithServer(true)).Success());
    Store().SendAllIncomingDonationsToGame();
    EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 40);
    EXPECT_TRUE(Store().IncomingDonations().empty()) << "else he could never ask again";
}

TEST_F(ResourcesTest, AllGiftsFlyIntoTheStore) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    Receive(9, -1);
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    Pages().ShowResourceTake();
    Wait();
    Keep("take");
    const std::size_t gifts = Store().IncomingDonations().size();
    ASSERT_GT(gifts, 3u);
    EXPECT_EQ(TextOf("DonationRow/Open/Amount"), "+20");
    Tap("Take/Active");
    Keep("take_flying");
    EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 20.0 * static_cast<double>(gifts));
    Wait(8);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat") << "it closes by itself";
}

// The services were restored from an older copy, so they have counted fewer gifts than the player has received.
TEST_F(ResourcesTest, GiftsOfRestoredServicesArriveToo) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    auto& copy = services::LocalServices::Get().store;
    const auto count = copy.Read<std::int64_t>("select seq from sqlite_sequence where name = 'gifts'").at(0);
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    for (const double gifts : {2, 4}) {
        copy.Run("delete from gifts");
        copy.Run("update sqlite_sequence set seq = ? where name = 'gifts'", count);
        Receive(2, -1);
        ASSERT_TRUE(Ended(Store().TryToValidateWithServer(true)).Success());
        Store().SendAllIncomingDonationsToGame();
        EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 20 * gifts);
        Wait();
    }
}

TEST_F(ResourcesTest, GiftsOfTwoServicesWithTheSameNumberBothArrive) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    Receive(1, -1);
    for (const char* place : {"", "friends"}) {
        engine::Web::Get().mark = place;
        ASSERT_TRUE(Ended(Store().TryToValidateWithServer(true)).Success());
        for (services::Warehouse::Gift gift : Service().warehouse.gifts.Where("true")) {
            gift.taken = false;
            Service().warehouse.gifts.Put(gift);
        }
    }
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    Store().SendAllIncomingDonationsToGame();
    EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 40);
}

// Two services may number their requests in the same way.
TEST_F(ResourcesTest, RequestsAndGiftsAtOtherServicesCountOnlyThere) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    const std::string friendly =
        std::to_string(Put(remote::ClanChatFeedItemType::ResourceRequest, {.resourceId = -1, .value = 20}));
    game::MetaMoneyController::Get().Add(1'000);
    while (Store().CanDonate(friendly))
        ASSERT_TRUE(Ended(Store().SendResource({.requestId = friendly, .resourceId = -1, .value = 20})).Success());
    for (const char* place : {"friends", ""}) {
        engine::JsonWriter saved;
        Store().DescribeState(saved);
        engine::Web::Get().mark = place;
        engine::JsonReader reader(saved.Result(), "");
        Store().DescribeState(reader);
        const bool isElsewhere = *place;
        EXPECT_EQ(Store().IsRequestAvailableByTime(), isElsewhere);
        EXPECT_EQ(Store().CanDonate(friendly), isElsewhere);
    }
}

}  // namespace
}  // namespace framework
