#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <string>
#include <string_view>

#include "engine/data/Preferences.h"
#include "engine/picture/Picture.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/widgets/InputField.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/IGameAdapter.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"
#include "services/clans/Clans.h"
#include "tests/game/arena/TwoPlayers.h"

namespace game {
namespace {

// When one friend does something that concerns the other, the other one sees it within five seconds, without touching
// his screen.
class FriendsTest : public TwoPlayers {
protected:
    FriendsTest() : TwoPlayers(1 / 20.0f) {}
    void SetUp() override {
        TwoPlayers::SetUp();
        for (Device* device : both) {
            device->In();
            engine::Preferences::Get().Set("mention_showed", 1);
            framework::ClanCore& clans = framework::ClanCore::Get();
            clans.IntroduceClans();
            clans.Game().AddHardCurrency(50.0);
            clans.Game().AddSoftCurrency(500.0);
        }
    }

    // Alerts about what the player has earned may cover the button for a moment. They are closed first.
    void Press(Device& device, std::string_view path) {
        constexpr int patience = 20;
        for (int i = 0; i < patience && !MayTap(device, path); ++i) {
            for (const char* away : {"NewBadge/Content/Buttons/Back", "GameOver/Arena/RewardBlock/Continue",
                                     "AdReward/Panel/Cancel", "Leagues/Top/Back", "LeagueUp/Panel/Buttons/Yes"})
                if (MayTap(device, away))
                    Tap(device, away);
            Wait(0.25f);
        }
        Tap(device, path);
        Wait(0.5f);
    }
    bool MayTap(Device& device, std::string_view path) {
        device.In();
        try {
            const engine::Widget widget = engine::Finger(*device.stage.app).Find(path);
            return widget.coveredBy.empty() && widget.interactable;
        } catch (const std::exception&) {
            return false;
        }
    }
    void Type(Device& device, std::string_view field, std::string_view text) {
        Press(device, field);
        device.In();
        engine::Finger(*device.stage.app).Type(text);
        engine::Finger(*device.stage.app).Key("Enter");
        Wait(0.5f);
    }
    void Back(Device& device) { Press(device, "TopStrip/Back"); }

    bool Sees(Device& device, std::string_view end, std::string_view text = "") {
        device.In();
        return std::ranges::any_of(engine::VisibleWidgets(*device.stage.app), [&](const engine::Widget& widget) {
            return widget.path.ends_with(end) && (text.empty() || widget.text.find(text) != std::string::npos);
        });
    }
    void Soon(Device& device, std::string_view end, std::string_view text = "") {
        constexpr float promised = 5, look = 0.25f;
        for (float waited = 0; waited < promised; waited += look) {
            if (Sees(device, end, text))
                return;
            Wait(look);
        }
        device.In();
        ADD_FAILURE() << (&device == &here ? "Greta" : "Falk") << " does not see \"" << text << "\" at " << end << "\n"
                      << engine::Listed(engine::VisibleWidgets(*device.stage.app));
    }
    void GretaWins() {
        Press(greta, "Menu/Fight");
        Press(greta, "Arena/League/Attack");
        ASSERT_TRUE(Until([&] { return greta.Fights(); }));
        Wait(6);
        Win(greta);
        ASSERT_TRUE(Until([&] { return !greta.Fights(); }));
    }
    void FoundClan(const std::string& gate) {
        Press(greta, "Menu/Clans");
        Press(greta, "NoClan/Buttons/Create");
        Type(greta, "Name/Field", "Attic Owls");
        Press(greta, "Choices/" + gate);
        Press(greta, "Emblem/Submit");
        Press(greta, "SpendCrystals/Panel/Buttons/Buy");
    }
    void FindClan(Device& device, std::string_view words) {
        Press(device, "Side/Tops");
        Press(device, "Tabs/Clans");
        Press(device, "Header/Search");
        Type(device, "SearchPanel/Field", words);
        Soon(device, "ClanRow/Title", "Attic Owls");
    }
    static void Keep(Device& device, const std::string& name) {
        device.In();
        if (const char* folder = std::getenv("KEEP")) {
            const auto png = device.stage.Picture().Png();
            std::ofstream(folder + ("/friends_" + name + ".png"))
                .write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
        }
    }
    static void Win(Device& device) {
        device.In();
        const Member& enemy = *BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false).front();
        enemy.PlayerController->FirstCastle()->DecrementHp(1e6f, false);
    }
    Device &greta = here, &falk = there;
};

TEST_F(FriendsTest, ShareAClanAndFightADuel) {
    FoundClan("Private");
    Press(greta, "Side/Clan");
    Press(greta, "ClanPage/Tabs/Info");
    const std::string sign = greta.TextOf("Info/Invite/Title");
    ASSERT_TRUE(sign.starts_with('#')) << sign;
    Press(falk, "Menu/Clans");
    FindClan(falk, sign);
    Back(falk);
    FindClan(falk, "Attic");

    Press(falk, "ClanRow[0]");
    Press(falk, "ClanPage/Details/Join");
    Soon(greta, "Tabs/Requests/Badge/Amount", "1");
    Press(greta, "ClanPage/Tabs/Requests");
    Soon(greta, "RequestRow/Title", "Falk");
    Press(falk, "Request/Body/Cancel");
    Soon(greta, "RequestRow/Done/Declined/Title", "Gone");
    Back(greta);
    Back(greta);
    FindClan(falk, "Attic");
    Press(falk, "ClanRow[0]");
    Press(falk, "ClanPage/Details/Join");
    Soon(greta, "Menu/Clans/Badge/Amount", "1");

    Press(falk, "Side/Tops");
    Press(greta, "Menu/Clans");
    Press(greta, "Side/Clan");
    Press(greta, "ClanPage/Tabs/Requests");
    Press(greta, "RequestRow/Buttons/Accept");
    Soon(falk, "Side/Clan/Title", "Attic Owls");
    Press(falk, "Side/Clan");
    Soon(falk, "People/End/Amount", "2/40");
    Press(greta, "ClanPage/Tabs/Members");
    Press(greta, "MemberRow[1]");
    Press(greta, "ContextItem[1]");
    Soon(falk, "InClan/More/Edit/Title");

    Press(falk, "Side/Chat");
    Press(greta, "Side/Chat");
    Type(greta, "Idle/Write", "Welcome, Falk!");
    Soon(falk, "Bubble/Text", "Welcome, Falk!");
    StopServices();
    Wait(4);
    BeginServices();
    Type(falk, "Idle/Write", "Thanks!");
    Soon(greta, "Bubble/Text", "Thanks!");
    Press(greta, "Idle/Stickers");
    Press(greta, "Content/Sticker[0]");
    Soon(falk, "StickerMessage/Row/Column/Header/Title", "Greta");

    Press(greta, "Idle/HelpSmall/Ask");
    Press(greta, "ResourceRow/End/Button[0]");
    Soon(falk, "ResourceRequestMessage/Row/Column/Card/Data/Give");
    Press(falk, "ResourceRequestMessage/Row/Column/Card/Data/Give");
    Soon(greta, "Idle/HelpSmall/Take");

    Back(greta);
    Press(falk, "Side/BattleCard");
    Soon(falk, "Battle/State/Title");
    GretaWins();
    Soon(falk, "BattleRow/Cups/Amount", "25");

    Back(falk);
    Back(falk);
    Press(greta, "Menu/Duels");
    Press(falk, "Menu/Duels");
    Press(greta, "Lobby/Panel/Content/Create");
    greta.In();
    engine::Scenes::Get().FindObject("CreateRoom/Panel/Content/Name")->Get<engine::InputField>()->SetValue("brawl");
    Press(greta, "CreateRoom/Panel/Content/Create");
    Soon(falk, "RoomRow/Title", "brawl");
    Press(falk, "RoomRow/End/Button");
    Soon(greta, "BeginBattle/Panel/Content/Player/Title", "Falk");
    EXPECT_TRUE(Until([&] { return greta.Fights() && falk.Fights(); }, 15));
}

TEST_F(FriendsTest, FightInAClanBattleAndGetItsPrizes) {
    const auto start = static_cast<std::int64_t>(time) + 100;
    StopServices();
    std::ofstream(folder.Path() / "clans.json")
        << R"({"battle_first_start": )" << start << R"(, "battle_every": 480, "battle_lasts": 80})";
    BeginServices();
    FoundClan("Public");
    Press(falk, "Menu/Clans");
    FindClan(falk, "Attic");
    Press(falk, "ClanRow[0]");
    Press(falk, "ClanPage/Details/Join");
    Soon(falk, "Side/BattleCard/Text", "starts in");

    auto& clans = static_cast<services::Clans&>(services->Of("clans"));
    services::Clans::Kept home = clans.clans.Where("true").at(0);
    home.points = 3;
    clans.clans.Put(home);
    Press(greta, "Side/Clan");
    Press(greta, "ClanPage/Tabs/Upgrades");
    Keep(greta, "skills");
    Press(greta, "PerkRow/End/Button[0]");
    Press(falk, "Side/Clan");
    Press(falk, "ClanPage/Tabs/Upgrades");
    Soon(falk, "PerkRow/End/Level/Title", "Level 1");
    Back(greta);
    Back(greta);

    ASSERT_TRUE(Until([&] { return time > static_cast<double>(start); }, 200));
    Soon(falk, "Side/BattleCard/Text", "left");
    GretaWins();
    Press(falk, "Side/BattleCard");
    Soon(falk, "BattleRow/Cups/Amount", "25");
    Keep(falk, "on");
    ASSERT_TRUE(Until([&] { return time > static_cast<double>(start) + 82; }, 200));
    Soon(falk, "Side/BattleCard/Text", "chests in");
    Keep(falk, "counted");
    ASSERT_TRUE(Until([&] { return time > static_cast<double>(start) + 122; }, 200));
    Soon(falk, "Side/BattleCard/Text", "take your chest!");
    Press(falk, "State/Reward");
    Keep(falk, "chest");

    Press(greta, "Menu/Clans");
    Press(greta, "Side/BattleCard");
    greta.In();
    const int crystals = std::stoi(framework::ClanCore::Get().Game().CurrencyAmount());
    Press(greta, "State/TopReward");
    Keep(greta, "hero");
    Wait(2);
    greta.In();
    EXPECT_EQ(std::stoi(framework::ClanCore::Get().Game().CurrencyAmount()), crystals + 60);
}

TEST_F(FriendsTest, AKickedFriendIsToldAndReadsTheWorldChat) {
    FoundClan("Public");
    Press(falk, "Menu/Clans");
    FindClan(falk, "Attic");
    Press(falk, "ClanRow[0]");
    Press(greta, "Side/Clan");
    Press(falk, "ClanPage/Details/Join");
    Soon(greta, "MemberRow/Title", "Falk");
    Press(falk, "Side/Clan");
    Press(greta, "MemberRow[1]");
    Press(greta, "ContextItem[2]");
    Press(greta, "YesNo/Panel/Buttons/Yes");
    Soon(falk, "Join/Title", "Knock");
    Soon(falk, "People/End/Amount", "1/40");

    Press(falk, "Side/World");
    Press(falk, "WorldWelcome/Agree");
    Press(greta, "Side/World");
    Press(greta, "WorldWelcome/Agree");
    Press(greta, "Idle/Write");
    greta.In();
    engine::Finger(*greta.stage.app).Type("Ahoy!");
    Press(greta, "Writing/Send");
    Soon(falk, "GlobalMessage/Row/Column/Bubble/Text", "Ahoy!");
}

}  // namespace
}  // namespace game
