#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/base/Error.h"
#include "tests/framework/started/Published.h"
#include "tests/stage/Stage.h"
#include "tools/program/Publishing.h"

namespace tools {
namespace {

using engine::Json;
using testing::HasSubstr;

class PublishingTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }
    PublishingTest() { data.Write("services/services.db", ""); }

    std::string Publish() const {
        const engine::Stage stage;  // each call is a run of the program
        try {
            PublishContent(numbers.Content(), data.Path());
            return {};
        } catch (const engine::Error& error) {
            return error.what();
        }
    }
    std::string Offered(const char* file) const {
        return engine::Files::Read(data.Path() / "services/content" / file).value_or("none");
    }
    static void Rename(Json& chests, int from, int to) {
        for (Json& chest : chests)
            if (chest["id"] == from)
                chest["id"] = to;
    }

    const engine::TempFolder data;
    const framework::Published numbers;
};

TEST_F(PublishingTest, NumbersAndTextsArePublishedUnlessTheyHaveFaults) {
    numbers.Change("languages/game/de.json", [](Json& file) { file["UNIT_ARCHER"] = "Bogner"; });
    EXPECT_EQ(Publish(), "");
    EXPECT_THAT(Offered("languages/game/de.json"), HasSubstr("Bogner"));
    EXPECT_EQ(Offered("company.json"), "none") << "no game takes it from services";

    numbers.Change("config/config.json", [](Json& file) {
        file["data"]["castle_craft"] = 0;
        file["data"]["menu_chest_slots"] = 0;
        file["collections"]["bot_deck_pool_unit"] = Json::array();
    });
    numbers.Change("config/arena_defaults.json", [](Json& file) { file["leagues"].erase(7); });
    const std::string before = Offered("config.json");
    EXPECT_THAT(Publish(), AllOf(HasSubstr("\narena_defaults.json: leagues: expected 8"),
                                 HasSubstr("\nconfig.json: collections.bot_deck_pool_unit: "),
                                 HasSubstr("\nconfig.json: data.castle_craft: expected 1 or more, found 0"),
                                 HasSubstr("\nconfig.json: data.menu_chest_slots: expected 1 to 100, found 0")));
    EXPECT_EQ(Offered("config.json"), before);
}

TEST_F(PublishingTest, NumbersWithoutAChestOfTheLastOnesAreRefused) {
    const auto rename = [&](int from, int to) {
        numbers.Change("config/config.json",
                       [=](Json& file) { Rename(file["collections"]["reward_chests"], from, to); });
    };
    rename(2, 50);  // the release still knows chest 2
    EXPECT_EQ(Publish(), "");
    rename(50, 51);
    EXPECT_THAT(Publish(), HasSubstr("\nconfig.json: reward_chests: 50"));
    const engine::Stage stage;
    WithdrawContent(data.Path());
    EXPECT_EQ(Offered("config.json"), "none");
}

}  // namespace
}  // namespace tools
