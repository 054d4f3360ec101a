/*
 * Looks up records of a bundle by name and class, and checks that a failed lookup gives nothing
 * instead of throwing.
 */
#include <gtest/gtest.h>

#include "engine/assets/Classes.h"
#include "game/data/Classes.h"
#include "game/data/FsmData.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

TEST(ObjectNameSerializeTest, FindsTheNamedRecordOrNothing) {
    engine::RegisterAssets();
    RegisterData();
    engine::Stage stage;
    const ObjectNameSerialize master("PvpMaster", ""), unknown("Nobody", "");
    EXPECT_TRUE(master.GetFromZelkAsset<FsmData>("fsm"));
    EXPECT_FALSE(master.GetFromZelkAsset<FsmWeightsPreset>("fsm")) << "it is of another class";
    EXPECT_FALSE(unknown.GetFromZelkAsset<FsmData>("fsm"));
    // The two failed lookups above are no errors: an unknown name or another class is an ordinary
    // answer. Only a missing bundle is logged.
    EXPECT_EQ(stage.TakeErrors().size(), 0u);
    EXPECT_FALSE(master.GetFromZelkAsset<FsmData>("nothing"));
    EXPECT_EQ(stage.TakeErrors().size(), 1u) << "a whole bundle is missing";
}

}  // namespace
}  // namespace game
