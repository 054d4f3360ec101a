/*
 * Checks which clip a figure's skeleton plays for a state and a direction, and what happens around
 * it: callbacks of a blow, missing clips and the twitch after a hit. The fixture builds a figure
 * with a child object that carries both the skeleton and the SpineAnimation driving it. Directions
 * are points on the map, judged against the figure's place at {50, 25}. Several tables depend on
 * the order of their rows, because the clip shown before can decide the next one.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/common/SpineAnimNames.h"
#include "game/units/MapObject.h"
#include "game/units/SpineAnimation.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// Lets a test append a suffix to each clip name that is asked for. An empty tail leaves the names
// as MapObject makes them.
class Figure : public MapObject {
public:
    std::string NameWithState(std::string_view name) const override { return MapObject::NameWithState(name) + tail; }
    std::string tail;
};

class SpineAnimationTest : public testing::Test {
protected:
    // The skeleton gets its data and is reset before Init connects the animation with the figure.
    SpineAnimationTest() {
        figure.Owner()->SetPosition({50, 25});
        skeleton.data = engine::Assets::Get().LoadNow<engine::SkeletonData>("skeletons/fighter");
        skeleton.Reset();
        figure.spineAnimation = &spine;
        spine.Init(figure);
    }
    std::string Playing() const { return skeleton.Now()->clip + (skeleton.mirrored ? " to the left" : ""); }

    // Members are created in the order of their declaration: the battlefield, the figure, the view
    // below it, and the animation on the view. Each one uses those before it, so the order must
    // stay.
    Battlefield field;
    Figure& figure = *engine::NewObject("Figure")->Add<Figure>();
    engine::Skeleton& skeleton = *engine::NewObject("View", figure.Owner())->Add<engine::Skeleton>();
    SpineAnimation& spine = *skeleton.Owner()->Add<SpineAnimation>();
};

TEST_F(SpineAnimationTest, RunnersLookWhereTheyGo) {
    // The rows run one after another on the same runner. A nearly level direction keeps the clip
    // of the row before: height 25.1 gives run_2 after {60, 30} but run_1 after {40, 20}. Going
    // left mirrors the same clip instead of choosing another.
    const struct {
        engine::Vec2 to;
        const char* plays;
    } cases[] = {
        {{60, 20}, "run_1"},
        {{60, 30}, "run_2"},
        {{40, 25.1f}, "run_2 to the left"},
        {{40, 20}, "run_1 to the left"},
        {{60, 25.1f}, "run_1"},
    };
    spine.PlaySpineAnimation(SpineAnimNames::Run);
    for (const auto& c : cases) {
        spine.RotateSpineToDirection(c.to);
        EXPECT_EQ(Playing(), c.plays) << c.to.x << ", " << c.to.y;
    }
}

TEST_F(SpineAnimationTest, GunsTurnInFourDirections) {
    // Here each quarter has a clip of its own: 1 and 2 to the right, below and above, 3 and 4
    // likewise to the left. A flipped figure swaps the sides, so 1 changes with 3 and 2 with 4.
    // The last row relies on the one before it.
    const struct {
        engine::Vec2 to;
        const char *clip, *flipped;
    } cases[] = {{{60, 20}, "idle_1", "idle_3"},
                 {{60, 30}, "idle_2", "idle_4"},
                 {{40, 20}, "idle_3", "idle_1"},
                 {{40, 30}, "idle_4", "idle_2"},
                 {{50, 20}, "idle_4", "idle_2"}};  // straight below: the clip doesn't change
    for (const bool isFlip : {false, true}) {
        figure.IsFlip = isFlip;
        for (const auto& c : cases) {
            spine.RotateStaticSpineToDirection(c.to);
            EXPECT_EQ(spine.NameWithState("idle_"), isFlip ? c.flipped : c.clip) << c.to.x << ", " << c.to.y;
        }
    }
}

TEST_F(SpineAnimationTest, ReportsAHitOnceAndNoInterruptedHit) {
    int blows = 0, ends = 0;
    // Counts the blow and the end of the clip separately, so that either one coming twice or too
    // late would show.
    const auto strike = [&] {
        spine.PlaySpineAnimation(
            "attack_", [&] { ++blows; }, [&] { ++ends; });
    };
    strike();
    field.stage.Advance(engine::Seconds(2));
    EXPECT_EQ(blows, 1);
    EXPECT_EQ(ends, 1);
    strike();
    // Another clip starts before any time has passed, so the second strike may report neither its
    // blow nor its end. Both counts stay at 1.
    spine.PlaySpineAnimation(SpineAnimNames::Run);
    field.stage.Advance(engine::Seconds(2));
    EXPECT_EQ(blows, 1);
    EXPECT_EQ(ends, 1);
}

TEST_F(SpineAnimationTest, ReplacesMissingClips) {
    // No clip has this suffix, so the one without it has to be played.
    figure.tail = "_3";
    spine.PlaySpineAnimation(SpineAnimNames::Run);
    EXPECT_EQ(Playing(), "run_1") << "nothing special for what it carries";
    EXPECT_GT(spine.GetAnimationDuration("attack_"), 0);
    // For this name there is no clip in any form: the running one goes on, and the duration is 0.
    spine.PlaySpineAnimation("dance_");
    EXPECT_EQ(Playing(), "run_1");
    EXPECT_EQ(spine.GetAnimationDuration("dance_"), 0);
}

TEST_F(SpineAnimationTest, ReturnsToItsSizeAfterAHit) {
    const engine::Object& view = *skeleton.Owner();
    spine.DamageSpine();
    field.stage.Advance(engine::Seconds(0.05f));
    EXPECT_LT(view.LocalScale().x, 0.99f);
    // The second hit comes while the view is still shrunk. If that size were taken as the normal
    // one, the view would stay too small and the exact comparison with (1, 1) would fail.
    spine.DamageSpine();
    field.stage.Advance(engine::Seconds(0.2f));
    EXPECT_EQ(view.LocalScale(), engine::Vec2(1, 1));
}

}  // namespace
}  // namespace game
