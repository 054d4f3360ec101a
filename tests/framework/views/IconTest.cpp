/*
 * Checks that icons survive the way to JSON and back, and that an update changes a player's own
 * icon in place but never the shared default.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "framework/views/Icon.h"

namespace framework {
namespace {

// The cast to a reference throws std::bad_cast if the icon is of another kind.
int IdOf(const std::shared_ptr<Icon>& icon) { return dynamic_cast<PredefinedIcon&>(*icon).Id(); }

TEST(IconTest, IsConvertedToTextAndBack) {
    EXPECT_EQ(Icon::Build(R"({"t":0,"id":7})")->ToJson().dump(), R"({"t":0,"id":7})");
    for (const char* unknown : {"", "{", "[]", R"({"t":1,"id":7})"})
        EXPECT_EQ(IdOf(Icon::Build(unknown)), 0) << unknown;
    EXPECT_TRUE(Icon::Build(R"({"id":3})")->Equals(PredefinedIcon(3).Clone().get()));
}

TEST(IconTest, AnAnswerChangesTheIconThatThePlayerHas) {
    const std::shared_ptr<Icon> own = std::make_shared<PredefinedIcon>(3);
    EXPECT_EQ(Icon::UpdateIcon(own, R"({"t":0,"id":4})"), own);
    EXPECT_EQ(IdOf(own), 4);
    const std::shared_ptr<Icon> none = Icon::UpdateIcon(own, "");
    EXPECT_EQ(IdOf(none), -1) << "no icon was chosen";
    // This must create a new icon: writing 5 into `none` would change the default for everybody.
    EXPECT_EQ(IdOf(Icon::UpdateIcon(none, R"({"id":5})")), 5);
    EXPECT_EQ(IdOf(PredefinedIcon::DefaultIcon()), -1) << "it is shared by all who have not chosen";
}

}  // namespace
}  // namespace framework
