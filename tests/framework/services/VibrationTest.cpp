/*
 * Checks that the feature doesn't shake the phone until its save data enable it, and that it
 * writes the same data back.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "engine/stage/Stage.h"
#include "framework/services/VibrationFeature.h"

namespace framework {
namespace {

TEST(VibrationTest, OnlyWhoLikesItIsShaken) {
    const engine::Stage stage;
    VibrationFeature feature;
    feature.SimpleVibrate(25);
    EXPECT_TRUE(engine::PhoneScript().calls.empty());

    feature.PrepareFromSave({{"enbl", true}});
    feature.SimpleVibrate(25);
    ASSERT_EQ(engine::PhoneScript().calls.size(), 1u);
    // The pattern begins with a pause of 0 ms, followed by 25 ms of shaking.
    EXPECT_EQ(engine::PhoneScript().calls.back()["offOnMs"], engine::Json({0, 25}));
    EXPECT_EQ(feature.GenerateSaveData(), engine::Json({{"enbl", true}}));
}

}  // namespace
}  // namespace framework
