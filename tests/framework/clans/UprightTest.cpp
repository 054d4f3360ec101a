#include "engine/assets/Assets.h"
#include "engine/screen/Screen.h"
#include "framework/core/features/GCConfig.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

// The clans on a device that is held upright.
class UprightTest : public InClans {
public:
    void SetUp() override {
        config = engine::Assets::Get().LoadNow<GCConfig>("records/GCConfig");
        const_cast<GCConfig&>(*config).ApplicationSettings.TargetOrientation = engine::Orientation::Portrait;
        engine::Screen::Get().Resize(750, 1334);
        InClans::SetUp();
    }
    void Look(const std::string& name) {
        Wait();
        Keep("upright_" + name);
    }

    std::shared_ptr<const GCConfig> config;
};

TEST_F(UprightTest, EveryPageHasItsPlace) {
    OpenClans();
    Look("no_clan");
    EXPECT_FALSE(TextOf("Tabs/NoClan/Title").empty());
    Tap("NoClan/Buttons/Create");
    Look("found");
    PressBack();
    PressBack();
    Join(ClanRole::Administrator);
    Talk(6);
    OpenClans();
    Look("chat");
    Tap("Tabs/Clan");
    Look("members");
    Tap("ClanPage/Tabs/Upgrades");
    Look("skills");
    Tap("ClanPage/Tabs/Info");
    Look("about");
    Tap("InClan/More/Edit");
    Look("change");
    PressBack();
    Tap("Clans/Tabs/Tops");
    Look("tops");
    Tap("Header/Search");
    Look("search");
    PressBack();
    Pages().ShowPlayerInfo(Core().PlayerId(), {}, Core().State.OwnClan());
    Look("profile");
    Tap("Profile/Badges/All");
    Look("badges");
    PressBack();
    PressBack();
    Pages().ShowPlayerInfo(leader.id, {}, Core().State.OwnClan());
    Look("member");
    PressBack();
    Tap("Clans/Tabs/Friends");
    Look("friends");
    Tap("Clans/Tabs/Games");
    Look("games");
    Tap("Clans/Tabs/World");
    Look("world_welcome");
    Tap("WorldWelcome/Agree");
    Look("world");
    Tap("Clans/Tabs/Chat");
    Pages().ShowResourceRequests();
    Look("ask");
    PressBack();
    Pages().ShowBattleEvent();
    Look("battle");
    PressBack();
    PressBack();
    EXPECT_FALSE(TextOf("Menu/Clans/Plate/Title").empty() && TextOf("Clans/TopStrip/Title") != "") << "and back again";
}

}  // namespace
}  // namespace framework
