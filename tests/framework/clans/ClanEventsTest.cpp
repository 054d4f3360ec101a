#include "engine/phone/PhoneScript.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

using ClanEventsTest = InClans;

TEST_F(ClanEventsTest, JoiningLeavingAndChattingAreReported) {
    Join(ClanRole::Member);
    ASSERT_TRUE(Ended(Core().Chat->SendMessage("Hello!")).Success());
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    stage.Away(engine::Seconds(1));
    std::string told;
    for (const engine::Json& call : engine::PhoneScript().calls)
        if (call["call"] == "typed/send" && call["event"].get<std::string>().starts_with("qngc_clans"))
            told += call["event"].get<std::string>() + " " + call["parameters"]["clan_id"].get<std::string>() + ", ";
        else if (call["call"] == "profile/report" &&
                 call["data"].dump().find("clan_chat_messages") != std::string::npos)
            told += "messages";
    EXPECT_EQ(told, "qngc_clans_join_clan " + id + ", qngc_clans_leave_clan " + id + ", messages");
}

}  // namespace
}  // namespace framework
