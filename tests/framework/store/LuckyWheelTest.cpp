/*
 * Checks that the LuckyWheel section of a config is read into the feature's own config type, with
 * its file name.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/data/Records.h"
#include "framework/core/features/GCConfig.h"
#include "framework/store/wheel/LuckyWheelFeatureConfig.h"

namespace framework {
namespace {

TEST(LuckyWheelTest, ItsSettingsAreRead) {
    app::RegisterClasses();
    const engine::Json data = {{"LuckyWheel", {{"paramsFileName", "fair.json"}}}};
    GCConfig config;
    engine::ReadRecord(engine::JsonView(data), config, "GCConfig.json");
    // The cast gives null if the entry has another type, and the assertion then ends the test
    // before wheel is used.
    const auto* wheel = dynamic_cast<const LuckyWheelFeatureConfig*>(config.Of(FeatureDependencyType::LuckyWheel));
    ASSERT_TRUE(wheel);
    EXPECT_EQ(wheel->paramsFileName, "fair.json");
}

}  // namespace
}  // namespace framework
