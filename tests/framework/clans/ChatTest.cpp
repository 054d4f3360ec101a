#include <algorithm>

#include "engine/translations/TextTable.h"
#include "framework/clans/chat/BaseFeedController.h"
#include "framework/clans/chat/messages/Message.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

using Kind = remote::ClanChatFeedItemType;

class ChatTest : public InClans {
public:
    BaseFeedController& Feed() const { return *Find<BaseFeedController>("ClanChat"); }
    const remote::FeedItem& Newest() const { return Feed().Rows().Items().front(); }
    std::string NewestBubble() const {
        const auto bubbles = std::ranges::count_if(
            engine::VisibleWidgets(*stage.app),
            [](const engine::Widget& widget) { return widget.path.ends_with("TextMessage/Row/Column/Bubble"); });
        return "TextMessage/Row/Column/Bubble[" + std::to_string(bubbles - 1) + "]";
    }
    void Write(const std::string& words) {
        Tap("Idle/Write");
        engine::Finger(*stage.app).Type(words);
    }
    void Press(const std::string& key) {
        engine::Finger(*stage.app).Key(key);
        Wait();
    }
    void Choose(const std::string& key) {  // from the menu
        int at = 0;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            if (!widget.path.ends_with("/ContextItem"))
                continue;
            if (widget.text == engine::TextTable::Get().Find(key))
                return Tap("ContextItem[" + std::to_string(at) + "]");
            ++at;
        }
        ADD_FAILURE() << key << " is not in the menu";
    }
    void Put(Kind kind, remote::FeedInfo info, const std::string& playerId = {}) {
        Service().timeline.Put({.item = {.date = static_cast<std::int64_t>(stage.utc),
                                         .playerId = playerId.empty() ? leader.id : playerId,
                                         .type = static_cast<int>(kind),
                                         .info = std::move(info)},
                                .clanId = id});
    }
};

TEST_F(ChatTest, AFriendIsAnsweredByPullingHisWords) {
    Join(ClanRole::Member);
    Put(Kind::Message, {.message = "Who has a golem? \U0001F600"});
    OpenClans();
    engine::Finger(*stage.app).Drag(NewestBubble(), {-60, 0}, 0.3f);
    Wait(0.3f);
    engine::Finger(*stage.app).Type("I do");
    Wait(0.3f);
    Keep("chat_answer");
    EXPECT_NE(TextOf("Quoted/Text").find("Who has a golem?"), std::string::npos);
    Press("Enter");
    EXPECT_EQ(Newest().info.message, "I do");
    EXPECT_EQ(Newest().info.mentionedPlayerId, leader.id);
    Keep("chat_answered");
    EXPECT_NE(TextOf("Quote/Text").find("Who has a golem?"), std::string::npos);
    EXPECT_EQ(TextOf("Idle/Write/Hint"), engine::TextTable::Get().Find("WRITE_TO_YOUR_CLAN"));
}

TEST_F(ChatTest, WhatWasNotSentStaysInTheField) {
    Join(ClanRole::Member);
    OpenClans();
    Write("Wait for me");
    Press("Escape");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Wait for me") << "he only looked something up";
    Tap("Idle/Write");
    Service().script.Next("clan-user/send-message", {{"$status", 500}}, 1);
    Press("Enter");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "Wait for me") << "it did not get through";
    Wait(3);
    Tap("Idle/Write");
    Press("Enter");
    EXPECT_EQ(Newest().info.message, "Wait for me");
    EXPECT_EQ(TextOf("Idle/Write/Draft"), "");
}

TEST_F(ChatTest, AModeratorPinsWordsForAll) {
    Join(ClanRole::Moderator);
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

}  // namespace
}  // namespace framework
