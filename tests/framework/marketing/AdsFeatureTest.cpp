/*
 * Leaves a started game twice and counts the ads' reload events: 1700 seconds away bring none,
 * 1900 bring one.
 */
#include "framework/core/QNGC.h"
#include "framework/marketing/ads/AdsFeature.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using AdsFeatureTest = StartedGame;

TEST_F(AdsFeatureTest, AdsAreReloadedOnlyAfterALongAbsence) {
    int reloads = 0;
    const auto count = QNGC::Feature<AdsFeature>()->OnAfterResumeAdsReloadEnd.Subscribe([&] { ++reloads; });
    stage.Away(engine::Seconds(1700));
    // Reloading takes place while the game runs, so time must pass before counting.
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(reloads, 0);
    stage.Away(engine::Seconds(1900));
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(reloads, 1);
}

}  // namespace
}  // namespace framework
