#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Dropdown.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/screens/tops/ClanTopListController.h"
#include "framework/clans/screens/tops/ClanTopRollable.h"
#include "framework/clans/screens/tops/CountriesTopController.h"
#include "framework/clans/screens/tops/PlayerTopListController.h"
#include "framework/clans/screens/tops/SearchingController.h"
#include "framework/uikit/Rows.h"
#include "game/players/LocalPlayerRts.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class ClanTopTest : public InClans {
public:
    void OpenTops() {
        OpenClans();
        Tap("Side/Tops");
        Wait();
        EXPECT_FALSE(TextOf("PlayerTopRow/Title").empty());
        Tap("Tabs/Clans");
        Wait();
    }
    void Touch(const std::string& dropdown, int option) {
        Tap("Header/" + dropdown);
        Keep("tops_" + dropdown);
        Tap("List/Item " + std::to_string(option));
    }
    void Choose(const std::string& dropdown, int option) {  // without taps, which would take time
        Find<engine::Dropdown>("Tops/Header/" + dropdown)->SetValue(option);
    }
};

TEST_F(ClanTopTest, ScrollingLoadsMorePagesWithoutRepeatingClans) {
    Join(ClanRole::Member);
    const int season = Service().clans.Find(id)->season;
    for (int i = 0; i < 300; ++i)
        Service().clans.Put({.id = "c" + std::to_string(i),
                             .search = "crowd",
                             .members = 40,
                             .most = 40,
                             .score = 50'000.0 + i % 7,
                             .season = season});
    OpenTops();
    Touch("Period", 0);
    Touch("Region", 1);
    Wait();
    Keep("tops_world");
    EXPECT_EQ(TextOf("Marks/Bottom/Rank").substr(0, 2), "#3") << "his clan's place is in sight long before its row";
    for (int i = 0; i < 60 && TextOf("ClanRow/Own/Title").empty(); ++i)
        engine::Finger(*stage.app).Drag("Lists/Clans/List", {0, 500}, 0.1f);
    Wait();
    Keep("tops_world_far");
    EXPECT_EQ(TextOf("Marks/Bottom/Rank"), "");
    Tap("Page/ToTop");
    EXPECT_EQ(TextOf("ClanRow/Rank"), "#1");
    Choose("Region", 0);
    stage.Advance(engine::Seconds(0.05f));
    Choose("Period", 1);  // the first answer hasn't arrived yet
    Choose("Region", 1);
    Wait();
    EXPECT_EQ(TextOf("ClanRow/Rank"), "#1");
    Tap("Tabs/Players");
    Wait();
    Keep("tops_players");
    EXPECT_EQ(TextOf("PlayerTopRow/Rank"), "1");
}

TEST_F(ClanTopTest, TheButtonToTheTopIsShownOnlyForTheVisibleList) {
    Join(ClanRole::Member);
    OpenClans();
    Tap("Side/Clan");
    Wait();
    engine::Finger(*stage.app).Drag("Members/List", {0, 500}, 0.3f);
    Wait();
    const auto hasWayUp = [] { return engine::Scenes::Get().FindObject("Page/ToTop") != nullptr; };
    EXPECT_TRUE(hasWayUp());
    Tap("ClanPage/Tabs/Info");
    Wait();
    Keep("clan_info_after_list");
    EXPECT_FALSE(hasWayUp());
}

static std::vector<std::int64_t> PlacesIn(const engine::App& app) {
    std::vector<std::int64_t> places;
    for (const engine::Widget& widget : engine::VisibleWidgets(app))
        if (widget.path.ends_with("ClanRow/Rank"))
            places.push_back(std::stoll(widget.text.substr(1)));
    return places;
}

TEST_F(ClanTopTest, ListsOfTenThousandClansAreNotMixedWhenTheRegionChanges) {
    Join(ClanRole::Member);
    const int season = Service().clans.Find(id)->season;
    for (int i = 0; i < 10'000; ++i) {  // full clans, so that nobody joins them meanwhile
        services::Clans::Kept clan{.id = "c" + std::to_string(i), .search = "crowd", .members = 40, .most = 40};
        clan.Title = (i % 2 ? "World " : "Home ") + std::to_string(i);
        clan.Country = i % 2 ? "no" : Core().State.OwnClan()->Country;
        clan.score = 50'000 + i;
        clan.season = season;
        Service().clans.Put(clan);
    }
    OpenTops();
    std::string own = TextOf("Marks/Bottom/Rank");
    EXPECT_GT(std::stoi(own.substr(1)), 5000) << "his clan's place is in sight from the first page on";
    engine::Finger finger(*stage.app);
    for (int round = 0; round < 12; ++round) {
        Choose("Region", round % 2);
        stage.Advance(engine::Seconds(0.03f * static_cast<float>(round % 5)));  // answers are still on their way
        Choose("Period", round % 3);
        Choose("Period", 0);
        if (round % 3 == 0)
            Wait(0.4f);
    }
    Choose("Region", 0);
    Wait();
    std::int64_t last = 0;
    for (int i = 0; i < 40; ++i) {
        const std::vector<std::int64_t> places = PlacesIn(*stage.app);
        ASSERT_FALSE(places.empty());
        for (std::size_t at = 1; at < places.size(); ++at)
            ASSERT_EQ(places[at], places[at - 1] + 1) << "nobody twice, nobody left out";
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            ASSERT_FALSE(widget.path.ends_with("ClanRow/Title") && widget.text.starts_with("World ")) << widget.text;
        EXPECT_GE(places.front(), last);
        last = places.front();
        EXPECT_NEAR(std::stoi(TextOf("Marks/Bottom/Rank").substr(1)), std::stoi(own.substr(1)), 9) << "others live on";
        finger.Drag("Lists/Clans/List", {0, 500}, 0.1f);
    }
    EXPECT_GT(last, 100);
    Choose("Region", 1);
    Wait();
    Keep("tops_countries");
    EXPECT_EQ(PlacesIn(*stage.app).front(), 1);
    EXPECT_FALSE(TextOf("Countries/Country1/Title").empty());
    Tap("Header/Search");
    Wait();
    engine::Finger(*stage.app).Type("World 77");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("tops_searched");
}

TEST_F(ClanTopTest, TenThousandPlayersAreListedInOrderWithTheOwnRank) {
    const std::string me = Core().PlayerId();
    Register(stage);
    services::Player player = *Service().players.Find(me);
    player.score = 5'000;
    Service().players.Put(player);
    for (int i = 0; i < 10'000; ++i) {
        player.id = "p" + std::to_string(i);
        player.nick = (i % 2 ? "World " : "Home ") + std::to_string(i);
        player.country = i % 2 ? "no" : Core().Game().Country();
        player.score = 4'900 + i % 300;
        Service().players.Put(player);
    }
    OpenTops();
    Tap("Tabs/Players");
    Choose("Region", 1);
    stage.Advance(engine::Seconds(0.05f));  // the ranking of the whole world hasn't arrived yet
    Choose("Region", 0);
    Wait();
    Keep("tops_many_players");
    const std::string own = TextOf("Marks/Bottom/Rank");
    EXPECT_GT(std::stoi("0" + own.substr(1)), 1'000);
    int last = 0;
    for (int i = 0; i < 40; ++i) {
        int before = 0;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            if (widget.path.ends_with("PlayerTopRow/Title"))
                ASSERT_FALSE(widget.text.starts_with("World ")) << widget.text;
            if (!widget.path.ends_with("PlayerTopRow/Rank"))
                continue;
            if (before > 0)
                ASSERT_EQ(std::stoi(widget.text), before + 1) << "nobody twice, nobody left out";
            before = std::stoi(widget.text);
        }
        ASSERT_GE(before, last);
        last = before;
        EXPECT_EQ(TextOf("Marks/Bottom/Rank"), own);
        engine::Finger(*stage.app).Drag("Lists/Players/List", {0, 500}, 0.1f);
    }
    EXPECT_GT(last, 100);
}

// A ranking contains no names. The game asks for them in a second request, and only that one fails here.
TEST_F(ClanTopTest, ARankingContinuesAfterAFailedRequestForDetails) {
    Join(ClanRole::Member);
    Register(stage);
    services::Player player = *Service().players.Find(Core().PlayerId());
    player.clanId = "";
    for (int i = 0; i < 100; ++i) {
        Service().clans.Put(
            {.id = "c" + std::to_string(i), .search = "crowd", .members = 40, .most = 40, .score = 9'000.0 - i});
        player.id = "p" + std::to_string(i);
        player.nick = "Rowan";
        player.score = 9'000 - i;
        Service().players.Put(player);
    }
    OpenClans();
    Service().script.calls.clear();
    const auto fails = [](const char* service, const char* call) {
        services::Local(service).script.Next(call, {{"$status", 500}});
    };
    const auto pull = [&](const std::string& list) {
        for (int i = 0; i < 20; ++i)
            engine::Finger(*stage.app).Drag("Lists/" + list + "/List", {0, 500}, 0.1f);
    };

    fails("clans", "clan/get-clans");
    fails("clans", "clan/get-clans");
    Tap("Side/Tops");
    Tap("Tabs/Clans");
    Keep("tops_failed");
    Tap("Error/Repeat");
    EXPECT_FALSE(TextOf("Error/Title").empty());
    Choose("Region", 1);
    Wait();
    EXPECT_EQ(TextOf("Error/Title"), "") << "the page that he sees has loaded";
    EXPECT_EQ(TextOf("ClanRow/Rank"), "#1");
    fails("clans", "clan/get-clans");
    pull("Clans");
    Wait(4);  // until the missing page is asked for again
    pull("Clans");
    EXPECT_GT(PlacesIn(*stage.app).back(), 20);
    for (const engine::Json& call : Service().script.calls)
        EXPECT_FALSE(call["call"] == "clan/view" && call["id"] != id) << "one question for each page is enough";

    Tap("Tabs/Players");
    EXPECT_EQ(TextOf("PlayerTopRow/Title"), "Rowan");
    fails("game", "player/getByIds");
    pull("Players");
    Wait(4);
    pull("Players");
    EXPECT_GT(std::stoi("0" + TextOf("PlayerTopRow/Rank")), 20);
}

TEST_F(ClanTopTest, ASmallHeaderRollsUpDuringASearch) {
    OpenTops();
    auto& search = *engine::Scenes::Get().FindObject("Page/Tops")->GetBelow<SearchingController>().front();
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/clans/RollableTop");
    auto& header =
        *engine::Instantiate(&look->Root(), engine::Scenes::Get().FindObject("Page/Tops"))->Get<ClanTopRollable>();
    header.Inject(search, "no");
    header.UpdateCountriesTop({{"no", 5}, {"de", 4}});
    Wait();
    Keep("rollable");
    EXPECT_FALSE(TextOf("Create/Button/Title").empty());
    const auto showsCountries = [&] {
        return header.Owner()->GetBelow<CountriesTopController>().front()->Owner()->IsActive();
    };
    EXPECT_FALSE(showsCountries());
    Tap("Regions/World");
    Wait();
    Keep("rollable_world");
    EXPECT_TRUE(showsCountries());
    const auto height = [&] { return header.Owner()->Get<engine::LayoutItem>()->minHeight; };
    const float whole = height();
    search.EnableSearch();
    Wait();
    Keep("rollable_search");
    EXPECT_LT(height(), whole);
    EXPECT_EQ(TextOf("Regions/World/Title"), "");
    search.CloseSearch();
    Wait();
    EXPECT_EQ(height(), whole);
    EXPECT_TRUE(showsCountries()) << "he finds it as he left it";
}

TEST_F(ClanTopTest, ASearchFindsAClanByNameOrOffersOthers) {
    OpenTops();
    Tap("Header/Search");
    Wait();
    Keep("search");
    engine::Finger(*stage.app).Type("Knopf");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("search_found");
    EXPECT_FALSE(TextOf("Body/Found/Title").empty());
    EXPECT_THAT(TextOf("ClanRow/Title"), testing::HasSubstr("nopf"));
    Tap("SearchPanel/Field");
    engine::Finger(*stage.app).Type("xyzzy");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("search_nothing");
    EXPECT_FALSE(TextOf("Body/NotFound/Title").empty());
    EXPECT_FALSE(TextOf("ClanRow/Title").empty()) << "others that would like him";
    PressBack();
    EXPECT_FALSE(TextOf("Header/Tabs/Clans/Title").empty()) << "first the search closes";
    PressBack();
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clans");
}

TEST_F(ClanTopTest, ASearchThatFailsOffersOthersAndMayBeTriedAgain) {
    OpenTops();
    Tap("Header/Search");
    Wait();
    engine::Finger(*stage.app).Type("Knopf");
    Service().script.Next("clan/search", {{"$status", 500}});
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("search_failed");
    EXPECT_EQ(TextOf("Error/Title"), "");
    EXPECT_EQ(TextOf("Body/NotFound/Title"), "") << "nobody knows";
    EXPECT_FALSE(TextOf("Body/Recommended/Title").empty());
    EXPECT_FALSE(TextOf("ClanRow/Title").empty());
    Tap("SearchPanel/Field");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("search_again");
    EXPECT_FALSE(TextOf("Body/Found/Title").empty());
}

TEST_F(ClanTopTest, ASearchFindsClansOfOtherCountries) {
    services::Clans::Kept clan{.id = "700001", .search = "far friends #700001", .members = 9, .most = 40};
    clan.Title = "Far Friends";
    clan.Country = "no";
    clan.IsPublic = false;
    Service().clans.Put(clan);
    OpenTops();
    for (const char* words : {"#700001", "Far F"}) {
        Tap("Header/Search");
        Wait();
        if (words[0] == '#')
            Tap("Private/Switch");  // limits searches by name to open clans, but not searches by sign
        Tap("SearchPanel/Field");
        engine::Finger(*stage.app).Type(words);
        engine::Finger(*stage.app).Key("Enter");
        Wait();
        EXPECT_EQ(TextOf("ClanRow/Title"), clan.Title) << words;
        EXPECT_EQ(TextOf("NotFound/Title"), "");
        PressBack();
    }
}

TEST_F(ClanTopTest, AnAnswerToAClosedSearchChangesNothing) {
    OpenTops();
    Tap("Header/Search");
    Wait();
    Service().script.Next("clan/search", {{"$delay", 3}});
    engine::Finger(*stage.app).Type("xyzzy");
    engine::Finger(*stage.app).Key("Enter");
    Wait(0.5f);
    PressBack();
    Touch("Region", 1);
    Wait(4);  // until the search has ended without a result
    Tap("Tabs/Players");
    Tap("Tabs/Clans");
    Wait();
    Keep("search_left");
    EXPECT_EQ(TextOf("ClanRow/Rank"), "#1") << "the world's best";
    EXPECT_EQ(TextOf("Body/NotFound/Title"), "");
}

TEST_F(ClanTopTest, ASearchClosesOnlyWhenThePlayersClanChanges) {
    Join(ClanRole::Member);
    Register(stage);
    OpenTops();
    Tap("Header/Search");
    Wait();
    engine::Finger(*stage.app).Type("Kno");
    ASSERT_TRUE(Ended(Core().GetClan(id)).Success());
    Wait();
    EXPECT_EQ(TextOf("SearchPanel/Field/Text"), "Kno");
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    Wait();
    EXPECT_EQ(TextOf("SearchPanel/Field/Text"), "");
    EXPECT_EQ(TextOf("Region/Face/Title"), "For you") << "he goes on among the clans that would like him";
    Tap("Tabs/Players");
    Wait();
    Keep("tops_players_after_search");
    EXPECT_EQ(TextOf("Region/Face/Title"), "Germany") << "that is what the players' list shows";
    EXPECT_EQ(TextOf("Recommended/Title"), "");
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clans");
}

TEST_F(ClanTopTest, PlayersWithoutACountrySeeTheWholeWorldFirst) {
    Join(ClanRole::Member);
    OpenClans();
    game::LocalPlayerRts::Get().UpdateCountry("unk");
    Tap("Side/Tops");
    Wait();
    Keep("tops_without_country");
    EXPECT_EQ(TextOf("Header/Region/Face/Title"), "Worldwide");
}

}  // namespace
}  // namespace framework
