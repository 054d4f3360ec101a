/*
 * Reads and writes the feature's state through JSON and checks the calls that reach the scripted
 * phone. A fresh feature stays silent, and one whose saved "enbl" is true passes the vibration on.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/JsonArchive.h"
#include "engine/phone/PhoneScript.h"
#include "framework/core/VibrationFeature.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

TEST(VibrationTest, VibratesOnlyIfThePlayerWantsIt) {
    const engine::Stage stage;
    VibrationFeature feature;
    feature.SimpleVibrate(25);
    EXPECT_TRUE(engine::PhoneScript().calls.empty());

    const engine::Json saved = {{"enbl", true}};
    engine::JsonReader reader(saved, "a save");
    feature.DescribeState(reader);
    feature.SimpleVibrate(25);
    ASSERT_EQ(engine::PhoneScript().calls.size(), 1u);
    // A request for 25 becomes the pair 0 and 25.
    EXPECT_EQ(engine::PhoneScript().calls.back()["offOnMs"], engine::Json({0, 25}));
    engine::JsonWriter writer;
    feature.DescribeState(writer);
    EXPECT_EQ(writer.Result(), saved);
}

}  // namespace
}  // namespace framework
