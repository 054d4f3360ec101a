#include <functional>
#include <gmock/gmock.h>
#include <map>
#include <set>

#include "engine/widgets/Button.h"
#include "framework/clans/Clan.h"
#include "remote/Refusal.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

using Names = std::set<std::string>;

// A clan's page offers a player exactly what the service allows him, whatever his role is.
class ClanRightsTest : public InClans {
public:
    static bool Allows(const std::function<bool()>& deed) {
        try {
            return deed();
        } catch (const remote::Refusal&) {
            return false;
        }
    }
    void OpenPage(const std::string& clan) {
        OpenClans();
        Pages().ShowClanInfo(Ended(Core().GetClan(clan)).Result(), InfoType::Users);
        Wait();
    }
    // Returns what the service allows the player to do about a member. Each change is undone. `own` is the clan that
    // the player names as his.
    Names AllowedAbout(const services::Player& member, const std::string& own) {
        const std::string me = Core().PlayerId();
        const auto changes = [&](const auto& deed) {
            const auto clan = *Service().clans.Find(member.clanId);
            const bool isDone =
                Allows([&] { return deed().done; }) && (Service().players.Find(member.id)->role != member.role ||
                                                        Service().players.Find(member.id)->clanId != member.clanId);
            Service().players.Put(member);
            Service().clans.Put(clan);
            return isDone;
        };
        const auto about = [&](auto ask) {
            ask.moderatorId = me;
            ask.clanId = own;
            ask.playerId = member.id;
            return ask;
        };
        Names allowed;
        if (changes([&] { return Service().members.Promote(about(remote::PromoteUser())); }))
            allowed.insert("Promote");
        if (changes([&] { return Service().members.Demote(about(remote::DemoteUser())); }))
            allowed.insert("Demote");
        if (changes([&] { return Service().members.Kick(about(remote::KickFromClan())); }))
            allowed.insert("Send away");
        return allowed;
    }
    Names OfferedAbout(const std::string& nick) {
        int row = 0;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            if (!widget.path.ends_with("/MemberRow/Title"))
                continue;
            if (widget.text == nick)
                break;
            ++row;
        }
        Tap("MemberRow[" + std::to_string(row) + "]");
        Names offered;
        bool isOpen = false;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            const bool isMenu = widget.path.find("ContextMenu") != std::string::npos;
            isOpen |= isMenu;
            if (isMenu && Names{"Promote", "Demote", "Send away"}.contains(widget.text))
                offered.insert(widget.text);
        }
        if (isOpen || !TextOf("Profile/Player/Title").empty())  // ordinary members get a page instead of a menu
            PressBack();
        return offered;
    }
    Names OfferedOnPageOf(const services::Player& member) {
        Pages().ShowPlayerInfo(member.id, {}, Ended(Core().GetClan(member.clanId)).Result());
        Wait();
        Names offered;
        for (const auto& [button, what] :
             std::map<std::string, std::string>{{"Promote", "Promote"}, {"Demote", "Demote"}, {"Kick", "Send away"}})
            if (!TextOf("Actions/" + button + "/Title").empty() &&
                Find<engine::Button>("Profile/Actions/" + button)->Interactable())
                offered.insert(what);
        PressBack();
        return offered;
    }
    Names OfferedHere() const {
        const std::map<std::string, std::string> buttons{{"InClan/Invite/Title", "invite"},
                                                         {"InClan/More/Edit/Title", "change"},
                                                         {"InClan/More/Exit/Title", "leave"},
                                                         {"Details/Join/Title", "join"},
                                                         {"Details/Cancel/Button/Title", "take back"},
                                                         {"Tabs/Requests/Title", "let in"},
                                                         {"Tabs/Upgrades/Title", "skills"}};
        Names offered;
        for (const auto& [path, what] : buttons)
            if (!TextOf(path).empty())
                offered.insert(what);
        return offered;
    }
    void LetSomebodyKnock() {
        services::Player guest = Service().players.Where("clan_id = '' and nick <> '' limit 1").at(0);
        guest.clanId = id;
        Service().players.Put(guest);
    }
};

TEST_F(ClanRightsTest, OnlyAllowedActionsAreOfferedForOtherPlayers) {
    Join(ClanRole::Member);
    const std::vector<services::Player> members = MembersOf("role = 1 and player_id <> '" + Core().PlayerId() + "'");
    const services::Player foreigner =
        Service().players.Where("clan_id not in ('', ?) and role = 1 order by score desc limit 1", id).at(0);
    services::Player member = members.at(0), moderator = members.at(1);
    member.score = 900;  // a high score, so that the member's row is visible
    Service().players.Put(member);
    SetRole(moderator, ClanRole::Moderator);
    for (const ClanRole role : {ClanRole::Member, ClanRole::Moderator, ClanRole::Administrator}) {
        SCOPED_TRACE(static_cast<int>(role));
        SetRole(*Service().players.Find(leader.id),
                role == ClanRole::Administrator ? ClanRole::Moderator : ClanRole::Administrator);
        SetRole(*Service().players.Find(Core().PlayerId()), role);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        PutBadgesAway();
        OpenPage(id);
        Keep("rights_" + std::to_string(static_cast<int>(role)));
        for (const std::string& one : {member.id, moderator.id, leader.id}) {
            const services::Player other = *Service().players.Find(one);
            const Names allowed = AllowedAbout(other, id);
            EXPECT_EQ(OfferedAbout(other.nick), allowed) << other.nick << ", role " << other.role;
            EXPECT_EQ(OfferedOnPageOf(other), allowed) << other.nick << ", role " << other.role;
        }
        OpenPage(foreigner.clanId);
        EXPECT_EQ(OfferedHere(), Names{"join"}) << "another clan";
        EXPECT_EQ(OfferedOnPageOf(foreigner), Names()) << "nobody rules in another clan";
        EXPECT_EQ(AllowedAbout(foreigner, id), Names());
        EXPECT_EQ(AllowedAbout(foreigner, foreigner.clanId), Names());
        PressBack();
        PressBack();
    }
}

TEST_F(ClanRightsTest, EachRoleSeesItsOwnButtons) {
    OpenPage(id);
    EXPECT_EQ(OfferedHere(), Names{"join"}) << "a stranger";
    PressBack();
    PressBack();

    Join(ClanRole::Member);
    LetSomebodyKnock();
    const std::map<ClanRole, Names> ways{
        {ClanRole::None, {"take back"}},
        {ClanRole::Member, {"invite", "leave", "skills"}},
        {ClanRole::Moderator, {"invite", "leave", "skills", "change", "let in"}},
        {ClanRole::Administrator, {"invite", "leave", "skills", "change", "let in"}},
    };
    for (const auto& [role, offered] : ways) {
        SCOPED_TRACE(static_cast<int>(role));
        SetRole(*Service().players.Find(Core().PlayerId()), role);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        PutBadgesAway();
        OpenPage(id);
        EXPECT_EQ(OfferedHere(), offered);
        EXPECT_EQ(offered.contains("change"), Allows([&] {
                      return Service()
                          .Update({.leaderId = Core().PlayerId(), .clanId = id, .clan = *Service().clans.Find(id)})
                          .done;
                  }));
        EXPECT_EQ(
            offered.contains("let in"), Allows([&] {
                return !Service().members.Incoming({.moderatorId = Core().PlayerId(), .clanId = id}).players.empty();
            }));
        PressBack();
        PressBack();
    }
}

// The player must first leave his old clan, which ends with him.
TEST_F(ClanRightsTest, APlayerKeepsHisClanIfTheNextOneIsFull) {
    const std::string next = Service().tops.Search({.publicOnly = 1}).clans.at(1).Id;
    Join(ClanRole::Administrator);
    OpenPage(next);
    auto full = *Service().clans.Find(next);
    const int most = std::exchange(full.most, full.members);
    Service().clans.Put(full);
    Tap("ClanPage/Details/Join");
    Wait();
    Tap("YesNo/Panel/Buttons/Yes");
    Wait();
    Keep("move_full");
    EXPECT_TRUE(Core().State.IsUserClan(id));
    EXPECT_FALSE(TextOf("Details/Engaged/People/Title").empty()) << "the page says why";
    full.most = most;
    Service().clans.Put(full);
    PressBack();
    OpenPage(next);
    Tap("ClanPage/Details/Join");
    Wait();
    Tap("YesNo/Panel/Buttons/Yes");
    Wait(2);
    EXPECT_TRUE(Core().State.IsUserClan(next));
    EXPECT_FALSE(Service().clans.Has(id) && Service().clans.Find(id)->members > 0) << "it went with its leader";
}

}  // namespace
}  // namespace framework
