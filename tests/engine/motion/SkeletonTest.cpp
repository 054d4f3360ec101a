/*
 * Plays a small skeleton, written into a temporary content folder, and checks its events, its
 * queue, how clips are replaced and the bounds of its poses. Events go into a log as single
 * letters and the end of a round as "!", so a string shows both what happened and in which order.
 * Heard runs the frames and returns what they added.
 */
#include <functional>
#include <gtest/gtest.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/motion/Classes.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/picture/Classes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// 100 units here are 1 in the world. At rest the arm sits at (0, 2) and is turned up by 90
// degrees, so the stick's centre is at (0, 3). The turns of a clip are added to that: -90 makes
// the arm level. An empty picture hides the part.
constexpr const char* drummer = R"({
    "bones": [{"name": "body", "at": [0, 100]}, {"name": "arm", "parent": "body", "at": [0, 100], "turn": 90}],
    "parts": [{"name": "stick", "bone": "arm", "picture": "stick", "at": [100, 0]}],
    "skins": {"2": {"stick": "club"}},
    "clips": {
        "beat": {"length": 0.5, "events": [[0, "a"], [0.2, "b"], [0.5, "c"]],
                 "bones": {"arm": {"turn": [[0, 0], [0.5, -90]]}, "body": {"at": [[0, [0, 0]], [0.25, [100, 0], "InQuad"]]}}},
        "rest": {"length": 0.1, "events": [[0.1, "r"]], "parts": {"stick": {"picture": [[0, ""]]}}}
    }})";

// Just the outer size matters to the tests, as the bounds come from the picture's size and not
// from what is drawn in it.
std::string Drawing(int width, int height) {
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(width) + "\" height=\"" +
           std::to_string(height) + "\"><rect width=\"9\" height=\"9\"/></svg>";
}

class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        content.Write("skeletons/drummer/drummer.json", drummer);
        content.Write("skeletons/drummer/stick.svg", Drawing(200, 20));
        content.Write("skeletons/drummer/club.svg", Drawing(200, 100));
        content.Write("config/layers.json", R"({"layers": [], "sorting": ["Default"]})");
        RegisterPictures();
        RegisterMotion();
        // The stage is made here and not as a plain member, because its files have to be written
        // first.
        stage = std::make_unique<Stage>(AppOptions{.content = content.Path()});
        skeleton = NewObject("Drummer")->Add<Skeleton>();
        skeleton->data = Assets::Get().LoadNow<SkeletonData>("skeletons/drummer");
        skeleton->onEvent.Connect(skeleton, [this](const Played&, const std::string& event) { log += event; });
        skeleton->onComplete.Connect(skeleton, [this](const Played&) { log += '!'; });
    }
    // Half a step of slack keeps rounding errors in the sum from adding or losing a frame: 0.6 s
    // in steps of 0.1 are 6 frames.
    std::string Heard(float seconds, float step) {
        log.clear();
        for (float passed = 0; passed < seconds - step / 2; passed += step)
            stage->app->Frame(step);
        return log;
    }

    // Declared before the stage, so the folder is still there when the stage is destroyed.
    const TempFolder content;
    std::unique_ptr<Stage> stage;
    Skeleton* skeleton = nullptr;
    std::string log;
};

TEST_F(SkeletonTest, RaisesAllEventsInOrderEvenInALongFrame) {
    std::string rounds;
    for (int i = 0; i < 20; ++i)
        rounds += "abc!";
    skeleton->realTime = true;  // in game time, no frame is longer than a third of a second
    for (const float step : {1 / 60.0f, 0.5f, 10.0f}) {
        skeleton->Play("beat", true);
        // 10 s are 20 rounds of 0.5 s. The last "a" belongs to round 21, whose event at time 0 is
        // due as soon as the round begins. A single frame of 10 s has to tell the same story as
        // 600 short ones.
        EXPECT_EQ(Heard(10, step), rounds + "a") << step;
    }
    skeleton->timeScale = 2;
    const auto played = skeleton->Play("beat", false);
    // Both scales multiply: 2 * 0.25 = 0.5, so the clip of 0.5 s takes 1 s. After 0.9 s it is at
    // 0.45, past "b" but before "c".
    played->timeScale = 0.25f;
    EXPECT_EQ(Heard(0.9f, 0.1f), "ab");
    EXPECT_EQ(Heard(0.1f, 0.1f), "c!");
    EXPECT_EQ(Heard(1, 0.1f), "");
    EXPECT_EQ(skeleton->Now(), played) << "a finished clip holds its last pose";
    EXPECT_FLOAT_EQ(played->time, 0.5f);
}

TEST_F(SkeletonTest, AQueuedClipStartsAfterThePresentRound) {
    skeleton->Play("beat", true);
    Heard(0.6f, 0.1f);
    // An unknown clip gives null and does not enter the queue, so it cannot hold up the next ones.
    EXPECT_EQ(skeleton->Queue("dance", true), nullptr);
    skeleton->Queue("rest", false);
    skeleton->Queue("beat", false);
    // The loop is 0.1 s into its second round. Its last 0.4 s give "bc!", the rest takes 0.1 s and
    // the beat 0.5 s, which is 1 s together. A queued clip ends the loop with the round.
    EXPECT_EQ(Heard(1, 0.1f), "bc!r!abc!");
    skeleton->Queue("rest", false);
    EXPECT_EQ(skeleton->Now()->clip, "rest") << "nothing to wait for";
    EXPECT_EQ(skeleton->Play("dance", true), nullptr);
    EXPECT_EQ(skeleton->Now()->clip, "rest") << "an unknown clip changes nothing";
}

// The clip's own listener ends it in the middle of a frame that would hold four rounds. Nothing
// more may be told in that frame; a new clip begins with the next one, so its letters stand after
// the bar.
TEST_F(SkeletonTest, AReplacedClipRaisesNoMoreEvents) {
    const struct {
        const char* what;
        std::function<void(Skeleton&)> end;
        const char* expected;
    } cases[] = {
        {"another clip", [](Skeleton& s) { s.Play("rest", false); }, "ab|r!"},
        {"the same anew", [](Skeleton& s) { s.Play("beat", false)->timeScale = 0; }, "ab|a"},
        {"from the start", [](Skeleton& s) { s.Reset(); }, "ab|"},
        {"asleep", [](Skeleton& s) { s.Owner()->SetActive(false); }, "ab|"},
        {"gone", [](Skeleton& s) { DestroyNow(s.Owner()); }, "ab|"},
    };
    for (const auto& c : cases) {
        Skeleton* one = Instantiate(skeleton);
        one->realTime = true;
        std::string told;
        one->onEvent.Connect(one, [&](const Played&, const std::string& event) { told += event; });
        one->onComplete.Connect(one, [&](const Played&) { told += '!'; });
        one->Play("beat", true)->onEvent = [&](const std::string& event) {
            if (event != "b")
                return;
            // Written here because the clip's own listener is called before the skeleton's, which
            // hears no "b" once the clip has been replaced.
            told += event;
            c.end(*one);
        };
        // Tells afterwards whether the skeleton still exists, as one of the cases destroys it.
        const Ref<Skeleton> living = one;
        stage->app->Frame(2);
        told += '|';
        stage->app->Frame(2);
        EXPECT_EQ(told, c.expected) << c.what;
        // The listeners refer to variables of this round of the loop, so the skeleton must not
        // outlive it.
        if (living)
            DestroyNow(living->Owner());
    }
}

TEST_F(SkeletonTest, PlaysItsClipWhenItWakes) {
    Object* object = NewObject("Second", nullptr, false);
    auto* second = object->Add<Skeleton>();
    second->data = skeleton->data;
    second->clip = "beat";
    // An inactive object plays nothing, even with its clip set; waking it starts the clip as a
    // loop.
    EXPECT_EQ(second->Now(), nullptr);
    object->SetActive(true);
    ASSERT_NE(second->Now(), nullptr);
    EXPECT_TRUE(second->Now()->loop);
}

TEST_F(SkeletonTest, BoundsFollowThePose) {
    // Boxes are a lower left corner and a size. At 0.125 s the arm has turned by -22.5 to 67.5
    // degrees, and the eased body has gone 0.5 * 0.5 = 0.25 of its way. The stick's centre is
    // (0.25 + cos 67.5, 2 + sin 67.5) = (0.633, 2.924), and its width 2 * cos 67.5 + 0.2 * sin
    // 67.5 = 0.950.
    const struct {
        const char *what, *clip, *skin;
        float time;
        bool mirrored;
        Box expected;
    } cases[] = {
        {"the rest pose points up", "", "default", 0, false, {{-0.1f, 2}, {0.2f, 2}}},
        {"the club is wider", "", "2", 0, false, {{-0.5f, 2}, {1, 2}}},
        {"an unknown skin", "", "7", 0, false, {{-0.1f, 2}, {0.2f, 2}}},
        {"halfway of an eased way", "beat", "default", 0.125f, false, {{0.15761f, 1.96173f}, {0.95014f, 1.92430f}}},
        {"lowered and moved", "beat", "default", 0.5f, false, {{1, 1.9f}, {2, 0.2f}}},
        {"to the other side", "beat", "default", 0.5f, true, {{-3, 1.9f}, {2, 0.2f}}},
        {"hidden", "rest", "default", 0, false, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        skeleton->clip = c.clip;
        skeleton->skin = c.skin;
        skeleton->mirrored = c.mirrored;
        // Takes up the new clip and skin. With an empty clip nothing plays, Now is null and the
        // bones keep their rest pose.
        skeleton->Reset();
        if (skeleton->Now())
            skeleton->Now()->time = c.time;
        // No frame runs after the time was set, so Bounds has to work out the pose for itself.
        const Box bounds = skeleton->Bounds();
        EXPECT_NEAR(bounds.min.x, c.expected.min.x, 2e-5f);
        EXPECT_NEAR(bounds.min.y, c.expected.min.y, 2e-5f);
        EXPECT_NEAR(bounds.size.x, c.expected.size.x, 2e-5f);
        EXPECT_NEAR(bounds.size.y, c.expected.size.y, 2e-5f);
    }
}

}  // namespace
}  // namespace engine
