#include <gmock/gmock.h>

#include "engine/widgets/Dropdown.h"
#include "framework/clans/screens/tops/ClanTopListController.h"
#include "framework/clans/screens/tops/PlayerTopListController.h"
#include "framework/uikit/Rows.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class ClanTopTest : public InClans {
public:
    void OpenTops() {
        OpenClans();
        Tap("Side/Tops");
        Wait();
    }
    void Choose(const std::string& dropdown, int option) {
        Find<engine::Dropdown>("Tops/Header/" + dropdown)->SetValue(option);
    }
};

TEST_F(ClanTopTest, ManyPagesComeAsOneScrollsAndNobodyTwice) {
    Join(ClanRole::Member);
    for (int i = 0; i < 300; ++i)
        Service().clans.Put(
            {.id = "c" + std::to_string(i), .search = "crowd", .members = 1, .most = 40, .score = 5000.0 + i % 7});
    OpenTops();
    Choose("Region", 1);
    Wait();
    Keep("tops_world");
    EXPECT_EQ(TextOf("Marks/Bottom/Rank").substr(0, 2), "#3") << "his clan's place is in sight long before its row";
    for (int i = 0; i < 60 && TextOf("ClanRow/Own/Title").empty(); ++i)
        engine::Finger(*stage.app).Drag("Lists/Clans/List", {0, 500}, 0.1f);
    Wait();
    Keep("tops_world_far");
    EXPECT_EQ(TextOf("Marks/Bottom/Rank"), "");
    Choose("Region", 0);
    stage.Advance(engine::Seconds(0.05f));
    Choose("Period", 1);  // while the first answer is still on its way
    Choose("Region", 1);
    Wait();
    EXPECT_EQ(TextOf("ClanRow/Rank"), "#1");
    Tap("Tabs/Players");
    Wait();
    Keep("tops_players");
    EXPECT_EQ(TextOf("PlayerTopRow/Rank"), "1");
}

TEST_F(ClanTopTest, AClanIsFoundByItsNameOrOthersAreOffered) {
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

}  // namespace
}  // namespace framework
