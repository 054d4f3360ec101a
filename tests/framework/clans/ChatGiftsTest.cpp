/*
 * Gives resources to requests in the clan chat and compares what the player sees with what the
 * service has counted. A request is put into the feed before the clans are opened, and taps on its
 * card then send gifts. The card runs ahead of the service, so scripted delays, refusals and
 * silence are used to pull the two apart and see that they meet again.
 */
#include <string>

#include "tests/framework/clans/InChat.h"

namespace framework {
namespace {

using Kind = remote::ClanChatFeedItemType;

class ChatGiftsTest : public InChat {};

TEST_F(ChatGiftsTest, AFailedGiftIsNotReportedAsTooLate) {
    Join(ClanRole::Member);
    Core().Game().AddSoftCurrency(1'000.0);
    Put(Kind::ResourceRequest, {.resourceId = -1, .value = 200});
    OpenClans();
    // The service leaves the gift without an answer. That is a failure of the connection and says
    // nothing about the request being over.
    Service().script.Next("clan-user/give-resource", "silent", 1);
    Tap("ResourceRequestMessage/Row/Column/Card/Data/Give");
    // Looks again after each wait, since a message could come and go between two distant checks.
    for (int i = 0; i < 15; ++i) {
        EXPECT_FALSE(Sees("Too late, this is over."));
        Wait();
    }
}

TEST_F(ChatGiftsTest, GiftsAreShownAndEndAtTheLimit) {
    Join(ClanRole::Member);
    Core().Game().AddSoftCurrency(1'000.0);
    Put(Kind::ResourceRequest, {.resourceId = -1, .value = 200});
    OpenClans();
    Keep("chat_request");
    const std::string give = "ResourceRequestMessage/Row/Column/Card/Data/Give";
    // Taken from the parameters, so the test follows a changed limit.
    const int most = Core().Params.warehouse.resourceDonationMaxCount;
    for (int i = 1; i <= most; ++i) {
        Tap(give);
        Wait(0.5f);
        Keep("chat_gift_" + std::to_string(i));
        EXPECT_TRUE(Sees("How kind! 1 gold for you."));
        Wait(2);
        // Each tap gives 20, so the third one brings the request to 60.
        EXPECT_EQ(Newest().info.currentValue, 20 * i);
    }
    Keep("chat_given");
    // Tap throws when its target isn't on the screen. The button for giving has made way for a
    // grey one, which explains the refusal.
    EXPECT_THROW(Tap(give), std::exception) << "he has given all that he may";
    Tap("ResourceRequestMessage/Row/Column/Card/Data/Given");
    EXPECT_TRUE(Sees("That's enough for now. Thank you!"));
}

TEST_F(ChatGiftsTest, AGreyButtonTellsThatLockedCardsCannotBeGiven) {
    Join(ClanRole::Member);
    constexpr int healer = 131;
    // Having enough cards isn't the point: he owns all five, but the card is still locked.
    Core().Game().AddResource(healer, 5);
    Put(Kind::ResourceRequest, {.resourceId = healer, .value = 5});
    OpenClans();
    Tap("ResourceRequestMessage/Row/Column/Card/Data/Given");
    Keep("chat_locked");
    EXPECT_TRUE(Sees("You can give only cards that you have unlocked and can still upgrade."));
}

TEST_F(ChatGiftsTest, EachGiftIsShownBeforeTheServiceAnswers) {
    Join(ClanRole::Member);
    Core().Game().AddSoftCurrency(1'000.0);
    Put(Kind::ResourceRequest, {.resourceId = -1, .value = 200});
    OpenClans();
    // Returns the text of the last bar among the visible widgets, or an empty one if there is
    // none.
    const auto collected = [this] {
        std::string newest;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("Data/Facts/Bar/Amount"))
                newest = widget.text;
        return newest;
    };
    const std::string give = "ResourceRequestMessage/Row/Column/Card/Data/Give";
    // Holds back the answer to the first gift, so that the next taps come while it is still on its
    // way.
    Service().script.Next("clan-user/give-resource", {{"$delay", 4}}, 1);
    for (int i = 1; i <= 3; ++i) {
        Tap(give);
        // Read right after the tap with no wait between, so the amount can't have come from the
        // service.
        EXPECT_EQ(collected(), std::to_string(20 * i) + " / 200");
    }
    EXPECT_EQ(Newest().info.currentValue, 0) << "none has arrived yet";
    Keep("chat_taps");
    Wait(7);
    EXPECT_EQ(Newest().info.currentValue, 60);
    EXPECT_EQ(collected(), "60 / 200");
    // A refusal has to take back just the 20 of this gift and leave the 60 that were accepted.
    Service().script.Next("clan-user/give-resource", {{"error_code", 13}}, 1);
    Tap(give);
    Wait(2);
    EXPECT_EQ(collected(), "60 / 200") << "the refused gift is taken back";
}

TEST_F(ChatGiftsTest, TwoGiftsAtOnceBothCount) {
    Join(ClanRole::Member);
    Core().Game().AddSoftCurrency(1'000.0);
    // Separate ids keep the two requests apart.
    for (int i = 0; i < 2; ++i)
        Put(Kind::ResourceRequest, {.requestId = std::to_string(i), .resourceId = -1, .value = 200});
    OpenClans();
    // Delays the first gift, so the second is sent before the first is answered.
    Service().script.Next("clan-user/give-resource", {{"$delay", 1}}, 1);
    for (const std::string at : {"[0]", "[1]"})
        Tap("ResourceRequestMessage/Row/Column/Card/Data/Give" + at);
    Wait(4);
    // Each request must have its own 20. Gifts that got mixed up could show 40 and 0, or lose one.
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(Feed().Rows().Items()[static_cast<std::size_t>(i)].info.currentValue, 20);
}

}  // namespace
}  // namespace framework
