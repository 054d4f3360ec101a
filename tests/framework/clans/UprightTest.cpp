#include "engine/assets/Assets.h"
#include "engine/screen/Screen.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "framework/clans/panels/ClanInfoPlate.h"
#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/core/features/GCConfig.h"
#include "framework/store/drops/DropItemReceiver.h"
#include "framework/store/drops/DropItemSystem.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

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

TEST_F(UprightTest, EveryPageFitsInPortrait) {
    OpenClans();
    Look("no_clan");
    EXPECT_FALSE(TextOf("Tabs/NoClan/Title").empty());
    Tap("NoClan/Buttons/Create");
    Look("found");
    PressBack();
    PressBack();
    Join(ClanRole::Administrator);
    PutBadgesAway();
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
    Tap("Tabs/Player");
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
    Pages().ShowResourceTake();
    Look("take");
    PressBack();
    Pages().ShowSupport();
    Look("help");
    PressBack();
    Tap("Tabs/BattleCard");
    Look("battle");
    PressBack();
    PressBack();
    EXPECT_FALSE(Screens().IsClansShowed()) << "and back again";
}

TEST_F(UprightTest, ThePlateShowsThePlayersRankInHisClan) {
    Join(ClanRole::Member);
    OpenClans();
    auto& plate = *engine::Scenes::Get().FindObject("Clans")->GetBelow<ClanInfoPlate>().front();
    plate.Owner()->SetActive(true);
    plate.Validate();
    const auto& clan = *Core().State.OwnClan();
    EXPECT_EQ(TextOf("People/Amount"),
              std::to_string(clan.GetUserPlace(Core().PlayerId())) + " of " + std::to_string(clan.Amount));
}

TEST_F(UprightTest, CoinsFlyToThePlayerAndCrystalsToTheirCounter) {
    OpenClans();
    int coins = 0, crystals = 0;
    const auto first = Find<DropItemReceiver>("Tabs/Player/Face")->OnItemDelivered.Subscribe([&coins] { ++coins; });
    const auto second =
        Find<DropItemReceiver>("Chips/Crystals/Icon")->OnItemDelivered.Subscribe([&crystals] { ++crystals; });
    DropItemSystem::Active()->DropItem(SoftCurrencyClanDropItemData({}));
    Wait(4);
    DropItemSystem::Active()->DropItem(HardCurrencyClanDropItemData({}));
    Wait(4);
    EXPECT_GE(coins, 5);
    EXPECT_GE(crystals, 5);
}

TEST_F(UprightTest, TheKeyboardLiftsTheChatAndHidesTheBackButton) {
    constexpr float height = 500;
    Join(ClanRole::Member);
    OpenClans();
    const auto place = [this] { return engine::Finger(*stage.app).Find("Bar/Idle/Write").pixels.min.y; };
    const auto has = [this](const std::string& button) {
        return std::ranges::any_of(engine::VisibleWidgets(*stage.app), [&](const engine::Widget& widget) {
            return widget.path.ends_with("TopStrip/" + button);
        });
    };
    const float before = place();
    auto& keyboard = engine::ScreenKeyboard::Get();
    for (const bool opens : {true, false}) {
        keyboard.visible = opens;
        keyboard.height = height;
        Wait();
        Keep(opens ? "upright_writes" : "upright_has_written");
        EXPECT_NEAR(std::abs(place() - before), opens ? height : 0, 1);
        EXPECT_EQ(has("CloseChat"), opens);
        EXPECT_EQ(has("Back"), !opens) << "a touch there would have closed the clans";
    }
}

}  // namespace
}  // namespace framework
