/*
 * Drives a running game through its clan and world chat, then checks what the player sees and what
 * the game and the local service hold. A test usually joins a clan, puts feed items into the
 * service, opens the clans screen, then taps, drags or types and reads widgets by their path or
 * the newest feed row. Time passes when the test waits, so a wait decides whether an answer has
 * arrived yet. Scripted answers apply to the next calls of a named request, so they are set right
 * before the action that should meet them.
 */
#include <algorithm>
#include <array>
#include <tuple>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/InputField.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/chat/clan/FeedCustomActionController.h"
#include "framework/clans/chat/clan/LandingFeedController.h"
#include "framework/clans/chat/messages/Message.h"
#include "framework/clans/chat/stickers/StickerPanelController.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/clans/chat/world/GlobalChatBuyController.h"
#include "framework/clans/chat/world/WorldChat.h"
#include "framework/clans/panels/ClanPanel.h"
#include "framework/screens/FeedCustomActionButton.h"
#include "services/join/Join.h"
#include "tests/framework/clans/InChat.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

using Kind = remote::ClanChatFeedItemType;

// Has no members of its own. The stage, the clan's id and its leader, which the tests use and
// sometimes change, come from the base.
class ChatTest : public InChat {};

TEST_F(ChatTest, DraggingAMessageQuotesItInTheAnswer) {
    Join(ClanRole::Member);
    Put(Kind::Message, {.message = "Who has a golem? \U0001F600"});
    OpenClans();
    // Pulling the bubble 60 to the left starts the answer. The typing below goes straight into the
    // field, without a tap on it first.
    engine::Finger(*stage.app).Drag(NewestBubble(), {-60, 0}, 0.3f);
    Wait(0.3f);
    engine::Finger(*stage.app).Type("I do");
    Wait(0.3f);
    Keep("chat_answer");
    EXPECT_NE(TextOf("Quoted/Text").find("Who has a golem?"), std::string::npos);
    // y grows upwards. The lower edge of the bubble must be above the upper edge of the quote, or
    // the field would cover the message that is being answered.
    EXPECT_GT(PlaceOf("Row/Column/Bubble").min.y, PlaceOf("Quoted/Text").Max().y) << "his words are still in sight";
    Press("Enter");
    EXPECT_EQ(Newest().info.message, "I do");
    // Put was given no sender, so the quoted words count as the leader's, and the answer must
    // carry his id.
    EXPECT_EQ(Newest().info.mentionedPlayerId, leader.id);
    Keep("chat_answered");
    EXPECT_NE(TextOf("Quote/Text").find("Who has a golem?"), std::string::npos);
    EXPECT_EQ(TextOf("Idle/Write/Hint"), engine::TextTable::Get().Find("WRITE_TO_YOUR_CLAN"));
}

// Messages that the game sends for a player have no text of their own, but can be quoted.
TEST_F(ChatTest, NewsOfBadgesAndSkillsCanBeQuoted) {
    Join(ClanRole::Member);
    OpenClans();
    // Each case names a kind, the row that shows it, and words that the game writes for it. The
    // row's name leads the drag to the right bubble, because the second pass still has the first
    // one's messages in the feed.
    for (const auto& [kind, row, words] :
         {std::tuple(Kind::PlayerBadge, "PlayerGotBadgeMessage", "Has a new badge!"),
          std::tuple(Kind::SpentPerk, "SpentPerkMessage", "Our clan has learned something!")}) {
        Put(kind, {.badgeId = "player_smile", .level = 1});
        // The chat is already open when the item is put, so the feed has to load again before
        // there is a row to drag.
        Feed().ReloadFeed();
        Wait();
        engine::Finger(*stage.app).Drag(std::string(row) + "/Row/Column/Bubble", {-60, 0}, 0.3f);
        Wait(0.3f);
        EXPECT_NE(TextOf("Quoted/Text").find(words), std::string::npos) << TextOf("Quoted/Text");
        engine::Finger(*stage.app).Type("Well done!");
        Press("Enter");
        Wait(2);
        Keep(std::string("chat_answered_") + row);
        EXPECT_EQ(Newest().info.message, "Well done!");
        // The quote in the sent answer starts with the author's name: "nick: words".
        EXPECT_TRUE(Sees(leader.nick + ": " + words));
    }
}

TEST_F(ChatTest, EmojiArePicturesWhileTheyAreTypedAndInNames) {
    leader.nick = "Greta \U0001F98A";
    // The new name must reach the service before the chat opens, because changing the fixture's
    // leader alone leaves the service's record as it was.
    Service().players.Put(leader);
    Join(ClanRole::Member);
    Put(Kind::Message, {.message = "Hello \U0001F600"});
    OpenClans();
    Write("I like it \U0001F600\U0001F44D\U0001F3FD \U0001F468\u200D\U0001F469\u200D\U0001F467!");
    Wait(0.3f);
    Keep("chat_emoji");
    // The first Backspace removes "!", the second the whole family: three pictures and two
    // joiners, five code points, go at once. The blank before it stays, and so does the thumb with
    // its skin colour, which is two code points.
    Press("Backspace");
    Press("Backspace");
    EXPECT_EQ(Find<engine::InputField>("Writing/Field")->Value(), "I like it \U0001F600\U0001F44D\U0001F3FD ")
        << "a family is one letter";
}

TEST_F(ChatTest, AnUnsentMessageStaysInTheField) {
    Join(ClanRole::Member);
    OpenClans();
    Write("Wait for me");
    // Escape closes the field without sending. The words must then stand as a draft in the idle
    // field.
    Press("Escape");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Wait for me") << "he only looked something up";
    Tap("Idle/Write");
    // One send fails with status 500. The script covers a single call, so the Enter further down
    // gets a normal answer.
    Service().script.Next("clan-user/send-message", {{"$status", 500}}, 1);
    Press("Enter");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Wait for me") << "it did not get through";
    Tap("Idle/Stickers");
    Tap("Content/Sticker[0]");
    Wait();
    EXPECT_TRUE(Newest().Is(Kind::StickerMessage));
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Wait for me") << "he only sent a sticker";
    // The draft must also outlive the chat itself: the screen is closed and opened again before
    // the words are finally sent.
    PressBack();
    OpenClans();
    Tap("Idle/Write");
    Press("Enter");
    EXPECT_EQ(Newest().info.message, "Wait for me");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "");

    Write("I am off ");
    Service().script.Next("clan-user/send-message", {{"$delay", 0.3}}, 1);
    engine::Finger(*stage.app).Key("Enter");
    // 0.1 seconds is less than the answer's delay of 0.3, so the chat closes while the message is
    // on its way. The answer then arrives during the next half second, with no chat open, and must
    // still clear the draft.
    Wait(0.1f);
    Screens().CloseClans();
    Wait(0.5f);
    OpenClans();
    EXPECT_EQ(Newest().info.message, "I am off");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "") << "he left before he knew that it had arrived";

    Write("One more thing");
    Service().script.Next("clan-user/send-message", {{"$delay", 0.3}}, 1);
    engine::Finger(*stage.app).Key("Enter");
    Wait(0.1f);
    // The same delay again, but the clans screen stays open and another of its pages takes the
    // chat's place before the answer comes.
    Tap("Side/Tops");
    Wait();
    Tap("Side/Chat");
    Wait();
    EXPECT_EQ(Newest().info.message, "One more thing");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "") << "he only had a look at the top lists";
}

TEST_F(ChatTest, DraftsOfTwoPlayersOnOnePhoneAreSeparate) {
    Join(ClanRole::Member);
    OpenClans();
    Write("Greta cheats");
    Press("Escape");
    // The folder "aside" keeps the castle of the player whose turn it is not. Whatever else lies
    // in the data folder stays there and is shared by both players, so their drafts could get
    // mixed up.
    const std::filesystem::path data = stage.app->Options().data, aside = data / "aside";
    std::filesystem::create_directories(aside / "phone");
    const auto change = [&](const std::filesystem::path& from, const std::filesystem::path& to) {
        // The game must be gone before its files move, or it could still write to them. Without a
        // castle in `to` or `from`, the next start simply has none: after the first change the
        // data folder is empty of castles, and a new player begins.
        stage.app.reset();
        for (const char* castle : {"main.state", "main.state.lastvalidated", "phone/games"}) {
            // The old castle is removed first, because a folder can't be renamed onto one that has
            // files in it. remove_all also accepts a path that doesn't exist.
            std::filesystem::remove_all(to / castle);
            if (std::filesystem::exists(from / castle))
                std::filesystem::rename(from / castle, to / castle);
        }
        stage.Restart();
        WaitForMenu(stage);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
    };
    change(data, aside);
    // Join is told a role but no clan, so the fixture's id and leader are changed to those of a
    // second public clan beforehand.
    id = Service().tops.Search({.publicOnly = 1}).clans.at(1).Id;
    leader = MembersOf("role = 3").at(0);
    Join(ClanRole::Member);
    OpenClans();
    // The hint shows that the idle field is really on the screen. Without this, an empty draft
    // could also mean that there is no field.
    EXPECT_NE(TextOf("Idle/Write/Hint"), "");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "");
    change(aside, data);
    OpenClans();
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Greta cheats") << "his own are still there";
}

TEST_F(ChatTest, APlayerWhoIsKickedWhileHeWritesIsTold) {
    Join(ClanRole::Member);
    OpenClans();
    Write("I like it here");
    // The record is copied, changed and put back behind the game's back. The game still believes
    // that the player is a member, and learns the truth from the service after he presses Enter.
    services::Player own = *Service().players.Find(Core().PlayerId());
    own.clanId = "";
    own.role = 0;
    own.parted = static_cast<int>(remote::UserStatus::Kicked);
    own.partedTitle = "Night Owls";
    own.partedBy = leader.id;
    Service().players.Put(own);
    Press("Enter");
    Wait(2);
    Keep("chat_kicked");
    EXPECT_EQ(TextOf("Kicked/Title"), "Night Owls");
}

// Sixty messages are more than fit on the screen, so the list has room to move. The new message is
// put after the chat has opened, and is therefore not among those loaded at first.
TEST_F(ChatTest, PullingTheChatPastItsEndLoadsNewMessages) {
    Join(ClanRole::Member);
    Talk(60);
    OpenClans();
    Put(Kind::Message, {.message = "Who is awake?"});
    const auto pull = [this](float way) {
        engine::Finger(*stage.app).Drag("ClanChat/Body/Feed", {0, way}, 0.5f);
        Wait();
    };
    // y grows upwards, so 300 pulls the list up beyond its newest message, and it loads. Twice
    // -300 then goes back to older messages until the new one is out of sight.
    pull(300);
    EXPECT_EQ(Newest().info.message, "Who is awake?");
    EXPECT_TRUE(Sees("Who is awake?"));
    pull(-300);
    pull(-300);
    EXPECT_FALSE(Sees("Who is awake?"));
}

TEST_F(ChatTest, NewMessagesAppearByThemselves) {
    Join(ClanRole::Member);
    Talk(60);
    OpenClans();
    Wait(4);
    // Speaks as the leader directly at the service, then gives the game four seconds to find the
    // message. Nothing here reloads the feed, so a message that appears was fetched by the game
    // itself.
    const auto say = [&](const std::string& words) {
        Service().chat.Say({.senderId = leader.id, .message = words});
        Wait(4);
    };
    // Returns the lower edge of the widget with exactly this text, or -1 if no such widget is
    // visible.
    const auto yOf = [&](const std::string& words) {
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.text == words)
                return widget.pixels.min.y;
        return -1.0f;
    };
    // Talk numbers its messages from 0, so 59 is the newest of 60. Its place is where the newest
    // message belongs, and later ones must end up there, within a pixel.
    const float newest = yOf("See you tonight, 59");
    say("Is anybody there?");
    Keep("chat_live");
    EXPECT_TRUE(Sees("Is anybody there?"));
    EXPECT_NEAR(yOf("Is anybody there?"), newest, 1) << "it has come up from below";
    EXPECT_GT(yOf("See you tonight, 59"), newest);
    EXPECT_EQ(Core().Chat->UnreadedMessageCount, 0);

    // Scrolls back to older messages. From here on, news must not move the list, but be counted on
    // the button that leads down.
    engine::Finger(*stage.app).Drag("ClanChat/Body/Feed", {0, -400}, 0.5f);
    Wait(4);
    // Whichever message is found in sight serves as a landmark. Its words are kept, so that the
    // same message can be measured again after the news.
    const std::string read = TextOf("TextMessage/Row/Column/Bubble/Text");
    const float before = yOf(read);
    say("Hello?");
    Keep("chat_news_below");
    EXPECT_FALSE(Sees("Hello?"));
    EXPECT_EQ(yOf(read), before) << "nothing moves under his eyes";
    EXPECT_EQ(TextOf("Body/Down/Badge/Amount"), "1");
    // The button brings the newest message to its usual place, and having seen it clears the
    // count.
    Tap("Body/Down");
    Wait();
    EXPECT_NEAR(yOf("Hello?"), newest, 1);
    EXPECT_EQ(TextOf("Body/Down/Badge/Amount"), "");

    Screens().CloseClans();
    Wait(2);
    // The number on the castle's badge is compared with its own earlier value, because it may
    // count more than chat messages.
    const std::string waits = TextOf("Menu/Clans/Badge/Amount");
    say("Nobody is here.");
    EXPECT_EQ(Core().Chat->UnreadedMessageCount, 1) << "in the castle, too";
    EXPECT_NE(TextOf("Menu/Clans/Badge/Amount"), waits);
}

TEST_F(ChatTest, OnlyMembersOfAClanSeeUnreadWorldMessages) {
    Register(stage);
    // Says something in the world chat, lets a minute pass and returns the unread count. It runs
    // once before the player has a clan and once after.
    const auto unread = [this] {
        Service().world.Say({.senderId = leader.id, .country = "de", .message = "Ahoy!"});
        Wait(60);
        return Core().World->UnreadedMessageCount;
    };
    EXPECT_EQ(unread(), 0);
    Join(ClanRole::Member);
    // Two messages have been said by now. The test leaves open whether the one from before he
    // joined counts too.
    EXPECT_GT(unread(), 0);
}

TEST_F(ChatTest, NotificationsAreNotOfferedWithoutAServiceForThem) {
    OpenClans();
    Join(ClanRole::Member);
    PutBadgesAway();
    Wait();
    // Goes through the visible widgets, so a button that exists but is hidden would be fine.
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        EXPECT_FALSE(widget.path.ends_with("ClanChat/Body/Push")) << "no service rings a phone";
    Keep("chat");
}

TEST_F(ChatTest, NewMessagesOfAnOlderServiceAreFoundLater) {
    Join(ClanRole::Member);
    OpenClans();
    // The chat is opened and left once, so that what was there before has been read and the three
    // messages below are the unread ones.
    PressBack();
    // 404 says that the service doesn't know this request. A thousand such answers are more than
    // the test should use up, so the count has to be found in another way.
    Service().script.Next("clan-user/counters", {{"$status", 404}}, 1000);
    Wait(5);
    Talk(3);
    // Five minutes away from the game, and five seconds after the return, the three messages must
    // be counted.
    stage.Away(engine::Seconds(300));
    Wait(5);
    EXPECT_EQ(Core().Chat->UnreadedMessageCount, 3);
}

TEST_F(ChatTest, TheChatOfAFormerClanIsNotShownInTheNewOne) {
    Join(ClanRole::Moderator);
    Talk(5);
    OpenClans();
    EXPECT_TRUE(Sees("See you tonight, 4"));
    // The feed lists the newest first, so the first text message is number 4, the last of the five
    // that Talk has said. The item's type is converted for the comparison, as it isn't stored as a
    // Kind.
    const auto said = std::ranges::find(Feed().Rows().Items(), Kind::Message, [](const remote::ClanChatFeedItem& item) {
        return static_cast<Kind>(item.type);
    });
    ASSERT_TRUE(Ended(Core().Chat->PinMessage(said->id)).Success());
    // The pin was set through the core and not through the chat's menu, so the feed is asked again
    // to show it.
    Feed().RepeatFeed();
    Wait();
    EXPECT_EQ(TextOf("Pinned/Text"), "See you tonight, 4");
    // Scrolling up brings out the button that leads down. Together with the rows and the pinned
    // message, it belongs to the old clan and must not survive the change.
    engine::Finger(*stage.app).Drag("ClanChat/Body/Feed", {0, -400}, 0.5f);
    Wait(4);
    EXPECT_TRUE(engine::Scenes::Get().FindObject("Body/Down"));
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    // The new clan's messages take nine seconds, longer than the wait below. Whatever the chat
    // shows in the meantime would be left over from the former clan.
    Service().script.Next("clan/get-timeline", {{"$delay", 9}}, 100);
    // The list of calls is emptied after leaving and before joining, so the count at the end
    // covers the new clan alone.
    Service().script.calls.clear();
    id = Service().tops.Search({.publicOnly = 1}).clans.at(1).Id;
    ASSERT_TRUE(Ended(Core().Members->JoinClan(Ended(Core().GetClan(id)).Result())).Success());
    Wait();
    Keep("chat_other_clan");
    EXPECT_EQ(Feed().Rows().Count(), 0);
    EXPECT_FALSE(Sees("See you tonight, 4"));
    EXPECT_FALSE(engine::Scenes::Get().FindObject("Body/Down")) << "nothing has come yet";
    const auto isQuestion = [](const engine::Json& call) { return call["call"] == "clan/get-timeline"; };
    // One question for the new timeline is enough. While its answer is pending, the chat must not
    // ask again.
    EXPECT_EQ(std::ranges::count_if(Service().script.calls, isQuestion), 1);
}

TEST_F(ChatTest, AModeratorPinsAndUnpinsAMessage) {
    Join(ClanRole::Moderator);
    // The text has to be too long for the pinned line, or it would not be shortened to "..." and
    // there would be nothing to expand.
    const std::string words =
        "The clan battle begins tonight at eight! Bring your best towers, say hello to the new ones, and leave the "
        "northern bridge to Lady Bramble.";
    Put(Kind::Message, {.message = words});
    OpenClans();
    Tap(NewestBubble());
    Keep("chat_menu");
    Choose("CHAT_MENU_PIN");
    Wait();
    Keep("chat_pinned");
    EXPECT_TRUE(TextOf("Pinned/Text").ends_with("...")) << TextOf("Pinned/Text");
    Tap("Body/Pinned");
    Choose("CHAT_MENU_EXPAND");
    Keep("chat_expanded");
    EXPECT_EQ(TextOf("Pinned/Text"), words);
    Tap("Body/Pinned");
    Choose("CHAT_MENU_UNPIN");
    Wait();
    EXPECT_EQ(TextOf("Pinned/Text"), "");
}

TEST_F(ChatTest, MessagesCanBeFilteredAndStickersBought) {
    Join(ClanRole::Member);
    Put(Kind::JoinConfirmed, {});
    OpenClans();
    Tap("Body/Filter");
    Keep("chat_filter");
    Tap("List/Item[3]");  // hides the messages about players who have joined
    Wait();
    EXPECT_TRUE(std::ranges::none_of(
        Feed().Rows().Items(), [](const remote::ClanChatFeedItem& item) { return item.Is(Kind::JoinConfirmed); }));
    PressBack();

    auto& stickers = *Core().Modules.Get<StickersStorage>();
    EXPECT_TRUE(stickers.CheckStickerOwned("laugh")) << "every player has the free stickers";
    EXPECT_FALSE(stickers.CheckStickerOwned("attack"));
    Tap("Idle/Stickers");
    Keep("chat_stickers");
    // Leads down to the stickers that the player doesn't own. The button has then done its work
    // and its title disappears.
    Tap("Stickers/New");
    Wait(1.5f);
    EXPECT_EQ(TextOf("Stickers/New/Title"), "") << "he sees what he does not have yet";
    PressBack();
    Tap("Idle/Stickers");
    const std::size_t before = Feed().Rows().Items().size();
    // The answer takes a second, so the second tap comes while the first sticker is still being
    // sent. It must be ignored: one more row, and a usage count of 1.
    Service().script.Next("clan-user/send-sticker", {{"$delay", 1}}, 1);
    for (int i = 0; i < 2; ++i)
        engine::Finger(*stage.app).Tap("Content/Sticker[0]");
    Wait(2);
    Keep("chat_sticker");
    EXPECT_EQ(Feed().Rows().Items().size(), before + 1);
    EXPECT_TRUE(Newest().Is(Kind::StickerMessage));
    EXPECT_EQ(stickers.GetOwnedSticker(Newest().info.stickerId)->UsageCount, 1);
    // A sticker counts as seen when its object is active and its image has a sprite. An empty
    // image in the row is not enough.
    const auto isSeen = [&] {
        return std::ranges::any_of(Feed().Owner()->GetBelow<engine::Image>(), [](const engine::Image* image) {
            return image->Owner()->name == "Sticker" && image->Owner()->IsActive() && image->sprite;
        });
    };
    // Without its pack, the reloaded row has no picture. Loading the packs afterwards must fill
    // the row that already exists, as the feed isn't reloaded a second time.
    stickers.UnloadCachedStickers();
    Feed().ReloadFeed();
    Wait();
    EXPECT_FALSE(isSeen());
    stickers.LoadStickersFromCache();
    EXPECT_TRUE(isSeen()) << "its pack comes later than the chat";
    Tap("Idle/Stickers");
    Wait();
    Feed().Owner()->GetBelow<StickerPackBuyController>().front()->TryOpenBuyPanel("attack");
    Wait();
    Keep("chat_sticker_buy");
}

TEST_F(ChatTest, AStickerIsPaidOnce) {
    auto& stickers = *Core().Modules.Get<StickersStorage>();
    EXPECT_EQ(Ended(stickers.TryBuySticker("unknown")).ErrorCode(), 1);
    Core().Game().AddHardCurrency(50);
    // Both purchases begin before either is confirmed, so the check for stickers already owned
    // can't stop the second one at its start.
    const std::array buying{stickers.TryBuySticker("attack"), stickers.TryBuySticker("attack")};
    for (const auto& one : buying) {
        // The panels come one after the other, hence the wait before each tap. Both are confirmed,
        // but just the first may succeed.
        Wait();
        Tap("SpendCrystals/Panel/Buttons/Buy");
        EXPECT_EQ(Ended(one).Success(), &one == &buying.front());
    }
    // Paying twice would leave less than 30. The third attempt below ends with an error without
    // any panel to confirm.
    EXPECT_EQ(Core().Game().CurrencyAmount(), "30");
    EXPECT_EQ(Ended(stickers.TryBuySticker("attack")).ErrorMessage(), "Sticker already bought!");
}

TEST_F(ChatTest, ATapOnANameOrFaceOpensTheProfile) {
    Join(ClanRole::Member);
    // Another ordinary member is needed, because the player himself also has role 1 and would
    // otherwise be a possible result.
    const services::Player other = MembersOf("role = 1 and player_id <> '" + Core().PlayerId() + "'").at(0);
    // The level of a promotion holds the new role. With Administrator, the row says that he leads
    // the clan for somebody.
    Put(Kind::UserPromoted, {.moderatorId = leader.id, .level = static_cast<int>(ClanRole::Administrator)}, other.id);
    Put(Kind::UserLeft, {}, other.id);
    Put(Kind::Message, {.message = "Farewell!"}, leader.id);
    OpenClans();
    EXPECT_TRUE(Sees("now leads the clan for")) << "he leads because the leader was away";
    Keep("leads_for");
    // Pairs each place to tap with the player whose menu must open. The row about a promotion
    // names two people, so both of its names are tried.
    for (const auto& [at, nick] : {std::pair("UserPromotedMessage/Line/User/Title", other.nick),
                                   std::pair("UserPromotedMessage/Line/Moderator/Title", leader.nick),
                                   std::pair("UserLeftMessage/Line", other.nick)}) {
        Tap(at);
        EXPECT_EQ(TextOf("ContextMenu/Menu/Profile/Title"), nick) << at;
        PressBack();
    }
    engine::Finger finger(*stage.app);
    // Presses and releases at a point, the middle of the picture, with two frames in between so
    // that the game sees both.
    finger.Press(PlaceOf("TextMessage/Row/Face/Face/Icon").Center());
    stage.Frames(2);
    finger.Release();
    Wait();
    EXPECT_EQ(TextOf("ContextMenu/Menu/Profile/Title"), leader.nick) << "a face is as good as a name";
}

TEST_F(ChatTest, EachKindOfClanNewsIsShown) {
    Join(ClanRole::Moderator);
    Put(Kind::AdministrationMessage, {.message = "New towers stand in the shop."});
    Put(Kind::NewLeader, {.playerScores = {{{"player_id", leader.id}, {"score", 2310}}}});
    Put(Kind::SpendPerk, {.availablePoints = 12});
    Put(Kind::ClanBadge, {.badgeId = "clan_people", .level = 1});
    OpenClans();
    Keep("chat_news");
    EXPECT_EQ(TextOf("AdministrationMessage/Card/Facts/Text"), "New towers stand in the shop.");
    EXPECT_EQ(TextOf("User1/Title"), leader.nick);
    EXPECT_EQ(TextOf("User1/Cups/Amount"), "2310");
    EXPECT_EQ(TextOf("SpendPerkMessage/Card/Line/Facts/Amount"), "12");
    // The words of the reason aren't fixed here. They must not be empty, and the page about the
    // badge has to repeat them.
    const std::string reason = TextOf("ClanGotBadgeMessage/Card/Line/Facts/Text");
    EXPECT_FALSE(reason.empty());
    Tap("ClanGotBadgeMessage/Card/Line/Badge");
    Wait(2);
    Keep("chat_badge");
    EXPECT_EQ(TextOf("AboutBadge/Content/Text"), reason);
    EXPECT_EQ(TextOf("AboutBadge/Content/Ribbon/Title"), "Badge") << "it is not new any more";
    Tap("AboutBadge/Content/Buttons/Confirm");
    Wait();
    Put(Kind::SpentPerk, {.perkId = 0, .level = 2});
    // This item is put last, yet the perk must be the newest row. A sticker that no pack contains
    // gets no row of its own.
    Put(Kind::StickerMessage, {.stickerId = "of a pack that nobody has"});
    Feed().ReloadFeed();
    Wait();
    Keep("chat_perk");
    EXPECT_TRUE(Newest().Is(Kind::SpentPerk));
}

// A button as a game could supply it. Its id is the name of its object, so two buttons of the same
// name are one and the same to the chat. The index decides its place in the bar.
struct GameButton : FeedCustomActionButton {
    std::string Id() const override { return Owner()->name; }
    int Index() const override { return index; }

    int index = 0;
};

TEST_F(ChatTest, TheGameCanAddButtonsToTheChat) {
    Join(ClanRole::Member);
    OpenClans();
    IFeedCustomActionProvider& game = Find<LandingFeedController>("ClanChat")->CustomActions();
    const engine::Object& bar = *engine::Scenes::Get().FindObject("Idle/Actions");
    // Makes a button below the feed's object and outside the bar, so that a change of parent shows
    // that the chat has taken it over.
    const auto button = [&](const std::string& name, int index) {
        auto* made = engine::NewObject(name, Feed().Owner())->Add<GameButton>();
        made->index = index;
        return engine::Ref<FeedCustomActionButton>(made);
    };
    // Announces a new list of buttons, then returns the names of the bar's children in their
    // order, each followed by a blank.
    const auto shown = [&](const IFeedCustomActionProvider::FeedCustomActionButtons& next) {
        game.ButtonsUpdated.Raise(next);
        std::string names;
        for (const engine::Object* child : bar.Children())
            names += child->name + " ";
        return names;
    };
    // The third button is the one that the game already offers. It is given last and still comes
    // first, and Map with index 1 comes before Shop with index 2, so the order of the list doesn't
    // matter.
    const auto shop = button("Shop", 2), map = button("Map", 1), duel = game.Buttons().front();
    EXPECT_EQ(shown({shop, map, duel}), "ClanGameButton Map Shop ");
    // This is a new object with the id "Shop". The bar must keep the earlier button for that id
    // and drop Map, which is no longer in the list.
    EXPECT_EQ(shown({duel, button("Shop", 2)}), "ClanGameButton Shop ");
    EXPECT_EQ(shop->Owner()->Parent(), &bar) << "the same one as before";
    EXPECT_EQ(shown({}), "");
    EXPECT_FALSE(bar.IsActive());
    // Map was taken out of the bar before. It must come back when it is offered again, and be
    // active.
    EXPECT_EQ(shown({map}), "Map ");
    EXPECT_TRUE(map->Owner()->IsActive());
}

TEST_F(ChatTest, WorldMessagesAreLimitedAndMoreCanBeBought) {
    Join(ClanRole::Member);
    OpenClans();
    Tap("Side/World");
    Wait();
    Keep("world_welcome");
    Tap("WorldWelcome/Agree");
    Wait();
    auto& allowance = *Core().Modules.Get<GlobalChat>();
    EXPECT_EQ(allowance.MessagesCount(), 20);
    Tap("Idle/Write");
    // Adds the player's clan to the message before any words are written. Going back drops the
    // advert again.
    Tap("Writing/Clan");
    EXPECT_EQ(TextOf("Advert/Title"), Core().State.OwnClan()->Title) << "before he has a word";
    PressBack();
    EXPECT_EQ(TextOf("Advert/Title"), "");
    Write("Ahoy, world!");
    Keep("world_write");
    Service().script.Next("chat/send", {{"error_code", 9}}, 1);  // 9: the game must ask again for the player's clan
    Tap("Writing/Send");
    Wait();
    Keep("world_stale");
    EXPECT_TRUE(Sees("Your message didn't get through."));
    Tap("Idle/Write");
    // This time the request itself fails. The draft stays and the allowance is still 20, because a
    // message that didn't arrive costs nothing.
    Service().script.Next("chat/send", {{"$status", 500}}, 1);
    Tap("Writing/Send");
    Wait();
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Ahoy, world!") << "it did not get through";
    EXPECT_EQ(allowance.MessagesCount(), 20);
    Service().script.Next("chat/send", {{"$status", 500}}, 1);
    Tap("Idle/Send");
    Wait();
    EXPECT_TRUE(Sees("Your message didn't get through.")) << "he need not write again to send it";
    Tap("Idle/Write");
    Tap("Writing/Clan");
    Keep("world_advert");
    engine::Finger(*stage.app).Key("Enter");
    Wait(2);
    Keep("world_chat");
    // Three attempts failed and one got through: 20 - 1 = 19.
    EXPECT_EQ(allowance.MessagesCount(), 19);
    std::string praised;
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        if (widget.path.ends_with("Card/Head/Title"))
            praised = widget.text;
    EXPECT_EQ(praised, Core().State.OwnClan()->Title);
    Tap("Idle/Write");
    EXPECT_FALSE(TextOf("Writing/Wait/Time").empty()) << "others want to say something, too";
    // Opens the shop for messages through its controller, without waiting for the allowance to run
    // out.
    Find<BaseFeedController>("WorldChat")->Panel()->Owner()->GetBelow<GlobalChatBuyController>().front()->OpenPanel({});
    Wait();
    Keep("world_buy");
    Tap("Messages/Buy");
    Wait();
    Keep("world_store");
    PressBack();
    Wait(0.5f);
    Keep("world_poor");
    EXPECT_TRUE(Sees("You don't have enough yourself.")) << "he has bought no crystals either";
}

// Two phones in one clan. One of them has a bad connection: some of its messages get lost, and others arrive, but
// without an answer.
TEST_F(ChatTest, TwoPhonesShowTheSameMessagesDespiteABadConnection) {
    services::LocalServices& home = services::LocalServices::Get();
    Join(ClanRole::Member);
    OpenClans();
    // The second game joins the services of the first one. From its creation on, Core, Screens and
    // Feed mean the second game, until MakeCurrent chooses another.
    engine::Stage other({.scene = "Start", .seed = 7}, [&] { services::Join(engine::App::Get(), home); });
    WaitForMenu(other);
    Register(other);
    engine::Preferences::Get().Set("mention_showed", 1);
    const auto joined = Core().Members->JoinClan(std::make_shared<Clan>(id));
    ASSERT_TRUE(other.Until([&] { return joined.IsDone() && Core().State.Is(ClanRole::Member); }));
    Screens().OpenClans();
    other.Advance(engine::Seconds(2));

    // Sends the words from one phone until they are its newest message, at most five times with 15
    // seconds for each try. The check in the loop stops further sending once they have appeared.
    const auto say = [&](engine::Stage& phone, const std::string& words) {
        phone.app->MakeCurrent();
        for (int i = 0; i < 5 && Newest().info.message != words; ++i) {
            Feed().SendMessageRequest(words);
            phone.Until([&] { return Newest().info.message == words; }, engine::Seconds(15));
        }
        EXPECT_EQ(Newest().info.message, words);
    };
    for (int i = 0; i < 3; ++i) {
        say(stage, "here " + std::to_string(i));
        if (i % 3 == 1)
            Service().script.Next("clan-user/send-message", "silent", 1);
        // A thousand seconds outlast the 15 of a try, so the phone has to send again without
        // knowing what became of the first message.
        if (i % 3 == 2)
            Service().script.Next("clan-user/send-message", {{"$delay", 1'000}}, 1);
        say(other, "there " + std::to_string(i));
    }
    // Reloads a phone's feed and collects the words said by this test. Other rows, such as news of
    // players who joined, are left out.
    const auto read = [&](engine::Stage& phone) {
        phone.app->MakeCurrent();
        Feed().ReloadFeed();
        phone.Advance(engine::Seconds(2));
        std::vector<std::string> words;
        for (const remote::ClanChatFeedItem& item : Feed().Rows().Items())
            if (item.info.message.starts_with("here") || item.info.message.starts_with("there"))
                words.push_back(item.info.message);
        return words;
    };
    const std::vector<std::string> here = read(stage);
    EXPECT_EQ(here, read(other));
    // Three rounds with two phones make six. A repeated message that was stored twice would make
    // it seven.
    EXPECT_EQ(here.size(), 6u) << "nothing twice, nothing lost";
    // The fixture's own game has to be current again before the second one is destroyed and the
    // test is cleaned up.
    stage.app->MakeCurrent();
}

TEST_F(ChatTest, NoTextLeavesItsBubble) {
    // One letter with a thousand marks on it, and sixty families in a row without a blank where a
    // line could break.
    std::string marks = "Z", family;
    for (int i = 0; i < 1'000; ++i)
        marks += "\u0335";
    for (int i = 0; i < 60; ++i)
        family += "\U0001F468\u200D\U0001F469\u200D\U0001F467";
    // Each text strains the layout in its own way: changes of direction, a tower of marks, no
    // place to break, many lines, markup typed by a player, or bytes that aren't valid UTF-8.
    const std::vector<std::string> texts{
        "\u202Eright to left\u202C and back \u200F\u200F",
        marks,
        family,
        "one\n\n\n\n\n\n\n\n\n\n\ntwo",
        "<size=400>large</size> <color=#00000000><quad width=90 height=90></color>",
        std::string(900, 'W'),
        std::string("\xF0\x9F broken \xFF"),
        "\u0645\u0631\u062D\u0628\u0627 at 8:00 \u05E9\u05DC\u05D5\u05DD " + std::string(60, '9'),
    };
    Join(ClanRole::Member);
    for (const std::string& text : texts) {
        // The same text is also the quote, so both labels in the bubble are put to the test.
        Put(Kind::Message,
            {.message = text, .mentionedPlayerId = leader.id, .mentionedMessage = text, .mentionedMessageId = 1});
        OpenClans();
        Feed().ReloadFeed();
        Wait();
        // The loop variable refers to the element itself, so its distance from the start is its
        // index: 0 for the first text, 7 for the last.
        Keep("chat_text_" + std::to_string(&text - texts.data()));
        int seen = 0;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            const auto* label = widget.object->Get<engine::Text>();
            if (!label || widget.path.find("Column/Bubble/") == widget.path.npos)
                continue;
            ++seen;
            // The laid out text may be at most one larger than its label in each direction, which
            // leaves room for rounding.
            EXPECT_LE(label->Layout().size.x, label->Rect()->Size().x + 1) << text.substr(0, 40);
            EXPECT_LE(label->Layout().size.y, label->Rect()->Size().y + 1) << text.substr(0, 40);
            EXPECT_LE(widget.pixels.Max().x, 1220) << text.substr(0, 40);
        }
        // Makes sure that the loop has measured at least one label. Otherwise a chat without
        // bubbles would pass.
        EXPECT_GE(seen, 1);
        PressBack();
    }
}

}  // namespace
}  // namespace framework
