/*
 * Loads a door template whose flag has one list of steps for each side, plays both sides frame by
 * frame and checks what the steps do to the door's children. Set starts the steps of one side and
 * stops those of the other, and onSettled reports a side once its steps have run to their end. The
 * stage advances time by 0.1 s a frame, so every expected value follows from the number of frames.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/objects/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/tweens/Classes.h"
#include "engine/tweens/Switches.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Bell : public Component {
public:
    void Describe(Archive& archive) override {
        archive("volume", volume)("color", color).Action("Play", &Bell::Play).Action("Ring", &Bell::Ring);
    }
    void Play() { log += "play "; }
    void Ring(int times) { log += "ring" + std::to_string(times) + " "; }

    float volume = 1;
    Color color;
    std::string log;
};

TEST(SwitchesTest, PlayTheStepsOfAFlagWhenItChanges) {
    RegisterObjects();
    RegisterTweens();
    Classes::Get().Add<Bell>();
    TempFolder content;
    content.Write("templates/door.json", R"({"components": [{"type": "Switches", "flags": {"IsOpen": {
        "on": [{"target": "Bell", "seconds": 0.4, "ease": "Linear", "position": [4, 0], "scale": [3, 3], "turn": 40, "alpha": 0},
               {"target": "Bell", "at": 0.2, "play": true, "action": "Ring", "value": 3},
               {"target": "Sign", "at": 0.3, "active": false}],
        "off": [{"target": "Bell", "seconds": 0.2, "ease": "Linear", "position": [0, 0]}]}}}],
        "children": [{"name": "Bell", "position": [0, 0, 7], "components": [{"type": "Bell"}]}, {"name": "Sign"}]})");
    Stage stage({.step = 0.1f, .content = content.Path()});
    Object* door = Instantiate(&Assets::Get().LoadNow<Template>("templates/door")->Root());
    auto* switches = door->Get<Switches>();
    auto* bell = door->Child("Bell")->Get<Bell>();
    std::string log;
    const Subscription settled =
        switches->onSettled.Subscribe([&](const std::string& flag, bool on) { log += flag + (on ? " on " : " off "); });

    // A flag counts as off before it is first set, so this call changes nothing and isn't
    // reported.
    switches->Set("IsOpen", false);
    switches->Set("IsOpen", true);
    switches->Set("IsOpen", true);
    stage.Frames(2);
    // After 0.2 of 0.4 s the values are halfway: x from 0 to 4 is 2, while z keeps its 7 because
    // the step gives two numbers.
    EXPECT_EQ(door->Child("Bell")->Position(), Vec3(2, 0, 7));
    EXPECT_EQ(door->Child("Bell")->LocalScale(), Vec2(2, 2));
    EXPECT_NEAR(door->Child("Bell")->Turn(), 20, 1e-3f);
    EXPECT_NEAR(bell->color.a, 0.5f, 1e-4f);
    EXPECT_EQ(bell->log, "play ring3 ");
    EXPECT_EQ(log, "");

    // This comes at 0.2 s, before the step at 0.3 s that would hide the Sign. The interrupted side
    // isn't reported as settled.
    switches->Set("IsOpen", false);
    EXPECT_FALSE(switches->IsOn("IsOpen"));
    stage.Frames(3);
    EXPECT_EQ(door->Child("Bell")->Position(), Vec3(0, 0, 7));
    EXPECT_TRUE(door->Child("Sign")->IsActive()) << "the other side's steps have stopped";
    switches->Set("IsOpen", true);
    stage.Frames(5);
    EXPECT_FALSE(door->Child("Sign")->IsActive());
    EXPECT_EQ(log, "IsOpen off IsOpen on ");
    // A flag without steps is remembered all the same.
    switches->Set("Unknown", true);
    EXPECT_TRUE(switches->IsOn("Unknown"));
}

}  // namespace
}  // namespace engine
