/*
 * Checks the form that each clan command sends: its path, its fields in order and its signature.
 * Sends turns a command into web fields, sets the random text, the key and the proof apart,
 * compares the rest with the expected text and then computes the key again from the same parts.
 * The paths are collected, so that none is checked twice and the final count shows whether one was
 * left out.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "remote/FormWriter.h"
#include "remote/clans/ClanBattles.h"
#include "remote/clans/ClanChat.h"
#include "remote/clans/ClanMembers.h"
#include "remote/clans/ClanPerks.h"
#include "remote/clans/ClanTops.h"
#include "remote/clans/Clans.h"
#include "remote/clans/Warehouse.h"
#include "remote/clans/WorldChat.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

constexpr const char* unsignedOne = "";

class ClanCommandsTest : public testing::Test {
protected:
    ClanCommandsTest() {
        // The test run gets secrets of its own, created in its temporary folder, because signing
        // and the check below both read the one for the clans.
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    }

    // fields: in the order in which they are sent, such as "id=7&page=1".
    // proof: the signed text, such as "71"; empty: nothing is signed. "71+1": the command also sends a proof of all its
    // fields. "*71": it does that, too, and also signs the player's own key.
    template <class C>
    void Sends(const char* path, const std::string& fields, const std::string& proof, C command) {
        // Names the command in each failure, since all of them fail on the same lines.
        SCOPED_TRACE(path);
        EXPECT_STREQ(C::path, path);
        EXPECT_TRUE(paths.insert(path).second);
        std::string told, rand, key, shown;
        // "SOMEBODY" stands for the player's own key, and the 5 comes back as the "5-" in front of
        // a proof. The last list is what each command sends about the device.
        for (const engine::WebField& field :
             remote::FieldsOf(command, "SOMEBODY", 5, {}, {{"os", "and"}, {"app_version", "1.0.0"}, {"rev", "9"}}))
            if (field.name == "rand_key")
                rand = field.value;
            else if (field.name == "key")
                key = field.value;
            else if (field.name == "proof")
                shown = field.value;
            else
                told += (told.empty() ? "" : "&") + field.name + "=" + field.value;
        // The device's fields come after the command's own. A command without fields has no "&" in
        // front of them.
        EXPECT_EQ(told, fields + (fields.empty() ? "" : "&") + "os=and&app_version=1.0.0&rev=9");
        if (proof.empty()) {
            EXPECT_EQ(key, "");
            return;
        }
        const std::string& secret = engine::Secrets::Get().Of("clans");
        // Where the signed text ends. Without a plus, find returns npos and the size is taken: 2
        // of 4 for "71+1", but 3 of 3 for "*71".
        const std::size_t plus = std::min(proof.size(), proof.find('+'));
        const bool isPlayers = proof[0] == '*';
        // A star or a plus asks for a proof of all fields; otherwise none may be sent.
        EXPECT_EQ(shown.substr(0, 2), isPlayers || plus < proof.size() ? "5-" : "");
        EXPECT_EQ(rand.size(), 6u);
        // `isPlayers` also serves as the number 0 or 1 that skips the star: "*71" gives substr(1,
        // 2), which is "71". The key is then the MD5 of "71", the random text, "SOMEBODY" and the
        // secret, in this order.
        EXPECT_EQ(key, engine::Md5(proof.substr(isPlayers, plus - isPlayers) + rand + (isPlayers ? "SOMEBODY" : "") +
                                   secret));
    }

    engine::TestRun run{"content"};
    std::set<std::string> paths;
};

TEST_F(ClanCommandsTest, EachCommandSendsTheRightFieldsAndKey) {
    // Publicity isn't set here, yet the form expects is_public=1, so that is the default. The
    // empty description is sent all the same, and the icon travels as JSON text.
    const remote::ClanProfile owls{
        .Title = "Owls", .Description = "", .Country = "de", .Icon = {{"t", 0}}, .JoinRequirement = 1.5};
    const std::string form =
        "clan[title]=Owls&clan[description]=&clan[is_public]=1&clan[icon]={\"t\":0}&clan[country]=de&"
        "clan[join_requirement]=1.5";
    // Additional values about the game, which are sent in front of the command's own fields.
    const engine::Json game = {{"age", 3}};
    const std::string none;

    Sends("clan/create", "age=3&clan[player_id]=1&" + form, "*1", remote::CreateClan{{}, "1", owls, game});
    // The signed text joins values without a separator, and their order belongs to the command:
    // here the clan 7 and then the player 1, but "17" for deleting a clan.
    Sends("clan/update", "admin_id=1&clan[id]=7&" + form, "*71", remote::UpdateClan{{}, "1", "7", owls});
    Sends("clan/delete", "clan_id=7&admin_id=1", "*17", remote::DeleteClan{{}, "1", "7"});
    Sends("clan/view", "id=7", "7", remote::GetClan{{}, "7"});
    // A list becomes one field per entry, with its index in the name.
    Sends("clan/get-clans", "ids[0]=7&ids[1]=8", unsignedOne, remote::GetClans{{}, {"7", "8"}});
    Sends("clan/search", "search=ow&country=&public=1&score=120&page=2", unsignedOne,
          remote::SearchClan{{}, "ow", "", 1, 120, 2});
    Sends("clan/search-recommend", "country=de&curuser_id=1&score=120", unsignedOne,
          remote::GetRecommendedClans{{}, "de", "1", 120});
    Sends("clan/get-players-clans", "ids[0]=1", unsignedOne, remote::GetClansByPlayersIds{{}, {"1"}});

    Sends("clan-user/view", "player_id=1&cur_player_id=1", "*1", remote::GetClanUser{{}, "1", "1"});
    Sends("clan-user/join-clan", "age=3&player_id=1&clan_id=7&score=120", "*17",
          remote::JoinToClan{{}, "1", "7", 120, game});
    Sends("clan-user/leave-clan", "player_id=1&clan_id=7", "*17", remote::LeaveClan{{}, "1", "7"});
    const std::string about = "player_id=2&admin_id=1&clan_id=7";
    // The kicked player 2 isn't part of the signed text "71"; only the proof of all fields covers
    // him. The same goes for the seen role below.
    Sends("clan-user/kick-user", about, "*71", remote::KickFromClan{{}, "2", "1", "7"});
    Sends("clan-user/promote-user", about + "&seen_role=0", "*71", remote::PromoteUser{{}, "2", "1", "7", 0});
    Sends("clan-user/demote-user", about, "*71", remote::DemoteUser{{}, "2", "1", "7"});
    Sends("clan/incoming-players", "admin_id=1&clan_id=7", "71+1", remote::GetIncomingPlayers{{}, "1", "7"});
    Sends("clan-user/accept-pushes", "player_id=1&accept=2", "*1",
          remote::SwitchPushes{{}, "1", remote::PushType::OnlyAnswers});

    Sends("top/get-top", "type=weekly&page=1&clan_id=&country=de", unsignedOne,
          remote::GetTimeTop{{}, "weekly", 1, "", "de"});
    Sends("clan/get-perks", "player_id=1", "*1", remote::GetPerksAndSpheres{{}, "1"});
    // This is player 1 followed by perk 0, not the number ten.
    Sends("clan/spend-perk", "player_id=1&perk_id=0", "*10", remote::LevelUpPerk{{}, "1", 0});
    Sends("clan/reset-perks", "player_id=1", "*1", remote::ResetPerks{{}, "1"});
    Sends("clan-user/perk-list", "player_ids[0]=1", unsignedOne, remote::GetUserPerksInfo{{}, {"1"}});

    // Each filter becomes two fields, its type and its state, under a common index.
    Sends("clan/get-timeline",
          "player_id=1&clan_id=7&page=1&filter[0][type]=305&filter[0][state]=1&filter[1][type]=312&filter[1][state]=0",
          "17+1", remote::GetTimeline{{}, "1", "7", 1, {{305, 1}, {312, 0}}});
    Sends("clan-user/send-message",
          "player_id=1&sender_nick=Greta&message=Hi&mentioned_player=2&mentioned_message_id=44", "*1",
          remote::SendMessage{{}, "1", "Greta", "Hi", "2", 44});
    Sends("clan-user/send-sticker", "player_id=1&sticker_id=tea", "*1", remote::SendSticker{{}, "1", "tea"});
    Sends("clan/stick-timeline", "player_id=1&clan_id=7&timeline_id=44", "*1", remote::PinMessage{{}, "1", "7", 44});
    Sends("clan/unstick-timeline", "player_id=1&clan_id=7", "*1", remote::UnpinMessage{{}, "1", "7"});
    Sends("chat/read-all", "player_id=1&page=1", "*1", remote::GetGlobalTimeline{{}, "1", 1});
    // The country is signed right after the player, whereas the clan's advertisement further below
    // sends it without signing it.
    Sends("chat/read-region", "player_id=1&country=de&page=1", "*1de", remote::GetRegionTimeline{{}, "1", "de", 1});
    Sends("chat/send", "player_id=1&country=de&message=Hi", "*1de", remote::SendGlobalMessage{{}, "1", "de", "Hi"});
    Sends("chat/send-clan", "player_id=1&country=de", "*1", remote::SendClan{{}, "1", "de"});

    Sends("clan-user/request-resource", "player_id=1&resource_id=-1&value=200", "*1",
          remote::RequestResource{{}, "1", -1, 200});
    // Player 1 and request 44 are signed; the resource and the amount are left to the proof.
    Sends("clan-user/give-resource", "player_id=1&resource_id=-1&request_id=44&value=20", "*144",
          remote::SendResource{{}, "1", "44", -1, 20});
    Sends("clan-user/check-resource", "player_id=1", "*1", remote::CheckResources{{}, "1"});
    Sends("clan-user/grab-resources", "player_id=1&donations[0]=5&donations[1]=6", "*1",
          remote::GrabIncomingDonations{{}, "1", {"5", "6"}});

    // A plus without a star: the proof is sent, but the player's own key isn't signed.
    Sends("clan-user/main-info", "player_id=1&with_top_reward=1&last_chat_id=9", "1+1",
          remote::GetUserMainInfo{{}, "1", 1, 9});
    Sends("clan-user/counters", "player_id=1", "*1", remote::GetClanCounters{{}, "1"});
    // The score needs all of its seven digits in the field and in the signed text; a form such as
    // 1.23457e+06 would break both.
    Sends("clan-user/update-score", "age=3&player_id=1&clan_id=7&score=1234567&spheres_count=2&spheres_weekly_count=1",
          "*171234567", remote::UpdateScore{{}, "1", "7", 1'234'567, 2, 1, game});
    Sends("clan-user/send-badge", "player_id=1&badge_id=smile&level=1", "*1", remote::SendBadge{{}, "1", "smile", 1});
    // The empty optional value sends no field at all, unlike the empty strings above.
    Sends("clan-user/ping", "receiver_id=2&player_id=1&clan_id=7&sender_nick=Greta", "12+1",
          remote::PingPlayer{{}, "2", "1", "7", std::nullopt, "Greta"});

    // The minus belongs to the number and is signed with it.
    Sends("clan-user/battle-info", "battle_id=-1", "-1", remote::GetBattleInfo{{}, -1});
    Sends("clan-user/battle-top-users", "battle_id=3", "3", remote::GetBattleTopUsers{{}, 3});
    Sends("clan-user/grab-battle-reward", "player_id=1&battle_id=3", "*13", remote::GrabBattleReward{{}, "1", 3});
    // One path for each call above; whoever adds a command has to raise this number.
    EXPECT_EQ(paths.size(), 42u);
}

}  // namespace
}  // namespace services
