/*
 * Feeds made-up taps to the detector. Taps that circle through two to eight fixed places must be
 * reported exactly once, and the irregular taps of 200 simulated people not at all. The random
 * numbers start from a fixed seed.
 */
#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/base/Random.h"
#include "framework/marketing/AutoClickerDetectorFeature.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

using engine::Vec2;

// The game's own settings. A battle's screen is 8.8 units high.
AutoClickerDetectorConfig Config() {
    AutoClickerDetectorConfig config;
    config.PositionErrorTapsInUnits = 0.3f;
    config.NumberOfMatchesToTrigger = 9;
    return config;
}

TEST(AutoClickerTest, AutoClickersAreDetectedAndPeopleAreNot) {
    app::RegisterClasses();
    engine::Stage stage;
    engine::Random dice(7);
    const auto near = [&](Vec2 place, float slip) { return place + dice.InCircle() * slip; };

    for (int places = 2; places <= 8; ++places) {
        AutoClickerDetectorFeature detector(Config());
        std::vector<Vec2> way;
        for (int i = 0; i < places; ++i)
            way.emplace_back(static_cast<float>(i) * 1.5f, dice.Range(-4.f, 4.f));
        // Even with eight places, 210 taps make 26 full rounds, well above the 9 matches needed.
        // The slip of 0.02 is far below the tolerated 0.3.
        for (int tap = 0; tap < 210; ++tap)
            detector.Take(near(way[static_cast<std::size_t>(tap % places)], 0.02f));
        EXPECT_EQ(detector.Reports(), 1) << places << " places";
    }

    // A real player taps the squads' buttons in varying order, and places on a map that scrolls.
    for (int person = 0; person < 200; ++person) {
        AutoClickerDetectorFeature detector(Config());
        Vec2 camera;
        for (int tap = 0; tap < 2000; ++tap) {
            if (dice.Range(0, 5) == 0)
                camera = camera + dice.InCircle() * 3.f;
            // Six buttons in one row, with x from -4 to 5 * 1.4 - 4 = 3.
            const Vec2 button(static_cast<float>(dice.Range(0, 6)) * 1.4f - 4, -3.8f);
            const Vec2 field = dice.InCircle() * 4.f;
            // Two taps in three go to a button, the others to the field.
            detector.Take(camera + near(dice.Range(0, 3) ? button : field, 0.35f));
        }
        EXPECT_EQ(detector.Reports(), 0) << "person " << person;
    }
    stage.TakeErrors();
}

}  // namespace
}  // namespace framework
