/*
 * Animates the fields of a small component and checks values and callbacks after a counted number
 * of 0.1 s frames. Tweens are started on the lamp or on an object, advance with the stage's
 * frames, and write words into a shared log, so one string shows both which callbacks ran and in
 * what order. Later tests put tweens into sequences, which place them on a common time line.
 * Stopping, completing, exceptions and the end of an object are each checked for what they still
 * let happen.
 */
#include <gtest/gtest.h>
#include <string>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/tweens/Animate.h"
#include "engine/tweens/Sequence.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Lamp : public Component {
public:
    float light = 0;
    int lux = 0;
    Color color;
};

class TweenTest : public testing::Test {
public:
    // The text is copied into the callback, but the log is reached through the fixture, so a
    // callback may run only while the fixture exists.
    std::function<void()> Write(std::string text) {
        return [this, text] { log += text + " "; };
    }

    // Members are built in the order of their declaration, so the stage is there before NewObject
    // makes the lamp.
    Stage stage{{.step = 0.1f}};
    Lamp* lamp = NewObject("lamp")->Add<Lamp>();
    std::string log;
};

TEST_F(TweenTest, EachEaseFollowsItsCurve) {
    const struct {
        Ease ease;
        float quarter, half, most;  // the progress after 1/4, 1/2 and 3/4 of the time
    } cases[] = {
        {Ease::Linear, 0.25f, 0.5f, 0.75f},
        {Ease::OutQuad, 0.4375f, 0.75f, 0.9375f},
        {Ease::InQuad, 0.0625f, 0.25f, 0.5625f},
        {Ease::InOutQuad, 0.125f, 0.5f, 0.875f},
        {Ease::OutQuart, 0.68359f, 0.9375f, 0.99609f},
        {Ease::InOutQuint, 0.015625f, 0.5f, 0.984375f},
        {Ease::InExpo, 0.00552f, 0.03125f, 0.17678f},
        {Ease::OutExpo, 0.82322f, 0.96875f, 0.99448f},
        {Ease::InOutSine, 0.14645f, 0.5f, 0.85355f},
        {Ease::OutBack, 0.81741f, 1.0877f, 1.06413f},
        {Ease({{0, 0}, {0.5f, 0.8f}, {1, 1}}), 0.4f, 0.8f, 0.9f},
    };
    // Two frames are a quarter of the 0.8 s. OutQuad, for example, has come to 1 - 0.75 * 0.75 =
    // 0.4375 by then, which puts the light at 14.375. The last case goes straight from point to
    // point: at 1/4 it is halfway from 0 to 0.8, which is 0.4.
    for (const auto& c : cases) {
        lamp->light = 10;
        Animate(lamp, &Lamp::light, 20, 0.8f).With(c.ease);
        stage.Frames(2);
        EXPECT_NEAR(lamp->light, 10 + 10 * c.quarter, 1e-3f) << c.ease.kind;
        stage.Frames(2);
        EXPECT_NEAR(lamp->light, 10 + 10 * c.half, 1e-3f) << c.ease.kind;
        stage.Frames(2);
        EXPECT_NEAR(lamp->light, 10 + 10 * c.most, 1e-3f) << c.ease.kind;
        stage.Frames(2);
        // The end is compared exactly, because a tween must finish on its target without a
        // rounding error.
        EXPECT_EQ(lamp->light, 20) << c.ease.kind;
    }
}

TEST_F(TweenTest, BeginsWithTheValueOfItsFirstPhase) {
    Animate(lamp, &Lamp::light, 8, 0.4f).With(Ease::Linear).After(0.2f);
    // The 100 is there during the delay and is replaced before the delay ends. The start value is
    // read after 0.2 s, so the light goes from 0 to 8 and stands at 2 one frame later. A value
    // read at the call or in the first frame would give another course.
    lamp->light = 100;
    stage.Frames();
    lamp->light = 0;
    stage.Frames();
    EXPECT_EQ(lamp->light, 0);
    stage.Frames();
    EXPECT_NEAR(lamp->light, 2, 1e-4f);
    stage.Frames(3);
    EXPECT_EQ(lamp->light, 8);
}

TEST_F(TweenTest, EndsInTheSameFrameAsATaskThatWaitsAsLong) {
    const auto wait = [](TweenTest& test) -> Task<> {
        co_await Seconds(0.3f);
        test.log += "task ";
    };
    stage.Frames();
    Later(lamp, 0.3f, Write("tween"));
    stage.app->Start(wait(*this));
    // The bar closes each frame in the log. Both waits of 0.3 s therefore have to show up between
    // the second bar and the third, the task first.
    const Subscription frames = stage.app->Every(Phase::LateUpdate, Write("|"));
    stage.Frames(4);
    EXPECT_EQ(log, "| | task tween | | ");
}

TEST_F(TweenTest, RepeatsAndTurnsBack) {
    Animate(lamp, &Lamp::lux, 4, 0.4f).With(Ease::Linear).Repeat(3, true).OnDone(Write("done"));
    std::string course;
    for (int i = 0; i < 14; ++i) {
        stage.Frames();
        course += std::to_string(lamp->lux);
    }
    // Three rounds of four frames: up to 4, back to 0, up to 4 again. The last two frames show
    // that the value then rests, and OnDone runs once for all the rounds together.
    EXPECT_EQ(course, "12343210123444");
    EXPECT_EQ(log, "done ");
}

TEST_F(TweenTest, StopsOrCompletes) {
    Tween stopped =
        Animate(lamp, &Lamp::light, 4, 0.4f).With(Ease::Linear).OnDone(Write("never")).OnEnd(Write("stopped"));
    stage.Frames(2);
    // Stopping leaves the value where it is, at 2 of 4, and runs OnEnd without OnDone.
    StopTweens(lamp);
    stage.Frames();
    EXPECT_NEAR(lamp->light, 2, 1e-4f);
    EXPECT_FALSE(stopped.IsRunning());

    Animate(lamp, &Lamp::light, 9, 5).OnDone(Write("done")).OnEnd(Write("ended"));
    // This tween animates the owner but is bound to the lamp, so CompleteTweens(lamp) reaches it.
    // Being endless, it has no last value to jump to and ends without OnDone.
    Animate(lamp->Owner(), 5, [](float) {}).BoundTo(lamp).Repeat(-1).OnDone(Write("never")).OnEnd(Write("endless"));
    CompleteTweens(lamp);
    EXPECT_EQ(lamp->light, 9);
    EXPECT_EQ(log, "stopped done ended endless ");

    log.clear();
    // The variable is declared before the assignment because the callback refers to it. That works
    // because the first step comes in a later frame, when the handle has been assigned.
    Tween self;
    self = Animate(lamp, 1, [&](float) {
        log += "step ";
        self.Stop();
    });
    Animate(lamp, 1, [&](float) { throw std::runtime_error("a broken step"); });
    stage.Frames(2);
    EXPECT_EQ(log, "step ");
    EXPECT_EQ(stage.TakeErrors().size(), 1u) << "a broken one ends with its first exception";
}

TEST_F(TweenTest, ItsCallbacksMayStopOrCompleteItOrThrow) {
    Tween whole;
    // Complete calls this same callback again with a share of 1 before it returns. The second
    // Complete, made from inside that call, must change nothing, or the callback would call itself
    // without end.
    whole = Animate(lamp, 1, [&](float share) {
                log += share < 1 ? "step " : "last ";
                whole.Complete();
            }).OnDone(Write("done"));
    stage.Frames();
    EXPECT_EQ(log, "step last done ");

    log.clear();
    Sequence stopped(lamp);
    // Both steps are due in the same frame. The call stops the sequence first, so the light must
    // not jump to 5.
    stopped.Call([&] { stopped.Stop(); }).Together(Animate(lamp, &Lamp::light, 5, 0));
    Sequence broken(lamp);
    // An exception in a call doesn't keep back the next call, and one in OnDone doesn't keep back
    // OnEnd or other tweens. Both exceptions are collected as errors.
    broken.Call([] { throw std::runtime_error("a broken call"); }).Call(Write("next"));
    broken.OnDone([] { throw std::runtime_error("another"); }).OnEnd(Write("end"));
    Later(lamp, 0, Write("other"));
    stage.Frames();
    EXPECT_EQ(lamp->light, 0) << "nothing more of a stopped sequence is shown";
    EXPECT_EQ(log, "next end other ");
    EXPECT_EQ(stage.TakeErrors().size(), 2u);
}

TEST_F(TweenTest, IsFreedEvenIfItsOwnCallbackHoldsIt) {
    auto ring = std::make_shared<int>();
    const std::weak_ptr<int> left = ring;
    Tween single = Later(lamp, 0, [] {});
    // The callback holds a copy of its own tween, which is a ring of references. The weak pointer
    // expires only if the callbacks are let go once the tween and the sequence have ended.
    single.OnDone([single, ring] {});
    Sequence sequence(lamp);
    // With two rounds the call is needed again after its first run, so it can't be dropped before
    // the last round is over.
    sequence.Call([sequence, ring] {}).Repeat(2);
    single = {};
    sequence = Sequence(lamp);
    ring.reset();
    stage.Frames(2);
    EXPECT_TRUE(left.expired());
}

TEST_F(TweenTest, ContinuesOnAnInactiveObjectAndEndsWithIt) {
    Object* object = lamp->Owner();
    object->SetActive(false);
    Move(object, {10, 0}, 1).With(Ease::Linear).OnDone(Write("never")).OnEnd(Write("end"));
    const Referable pause;
    // While the clock is held, the move stands still and the tween in real time goes on. After
    // LetGo, five frames bring the move to 5 of 10.
    Clock::Get().Hold(pause);
    Animate(lamp, &Lamp::light, 1, 0.2f).RealTime().OnDone(Write("real"));
    stage.Frames(5);
    EXPECT_EQ(log, "real ");
    Clock::Get().LetGo(pause);
    stage.Frames(5);
    EXPECT_NEAR(object->Position().x, 5, 1e-3f);
    Destroy(object);
    stage.Frames(3);
    EXPECT_EQ(log, "real end ");
}

TEST_F(TweenTest, MovesObjects) {
    Object* object = NewObject("ship");
    object->SetTurn(350);
    TurnTo(object, 10, 1).With(Ease::Linear);
    Scale(object, {3, 1}, 1).With(Ease::Linear);
    Fade(lamp, 0, 1).With(Ease::Linear);
    stage.Frames(5);
    // From 350 to 10 the short way is 20 degrees, so halfway is 0 or 360. The remainder treats
    // both as 0, and also a value just below 360.
    EXPECT_NEAR(std::remainder(object->Turn(), 360.0f), 0, 1e-3f) << "the shortest way";
    EXPECT_NEAR(object->LocalScale().x, 2, 1e-3f);
    EXPECT_NEAR(lamp->color.a, 0.5f, 1e-3f);
    stage.Frames(5);
    // A punch goes out and returns: the scale of 3 is 4 at half time and 3 again at the end.
    Punch(object, {1, 1}, 1).With(Ease::Linear);
    TurnBy(object, 720, 1).With(Ease::Linear);
    stage.Frames(5);
    EXPECT_NEAR(object->LocalScale().x, 4, 1e-3f);
    // Half of 720 degrees is one whole turn, so the angle reads 10 again.
    EXPECT_NEAR(object->Turn(), 10, 1e-2f);
    stage.Frames(5);
    EXPECT_NEAR(object->LocalScale().x, 3, 1e-3f);
}

TEST_F(TweenTest, ASequencePlaysItsSteps) {
    Sequence sequence(lamp);
    // One round lasts 0.5 s: lux rises until 0.2, the pause lasts until 0.3, and lux falls until
    // 0.5. Together counts from the start of the step before it, so its word comes at 0.3 + 0.1 =
    // 0.4 s. At counts from the start of the round and doesn't move the other steps.
    sequence.Then(Animate(lamp, &Lamp::lux, 2, 0.2f).With(Ease::Linear).OnDone(Write("lit")))
        .Call(Write("call"))
        .Pause(0.1f)
        .Then(Animate(lamp, &Lamp::lux, 0, 0.2f).With(Ease::Linear))
        .Together(Later(lamp, 0.1f, Write("together")))
        .At(0.1f, Later(lamp, 0, Write("early")));
    sequence.Repeat(2).OnDone(Write("done"));
    const Subscription frames = stage.app->Every(Phase::LateUpdate, [&] { log += std::to_string(lamp->lux) + " "; });
    stage.Frames(11);
    EXPECT_EQ(log,
              "early 1 lit call 2 2 together 1 0 "
              "early 1 lit call 2 2 together 1 done 0 0 ");
}

TEST_F(TweenTest, ASequenceSkipsStepsOfEndedObjectsUnlessBoundToThem) {
    Lamp* other = NewObject("other")->Add<Lamp>();
    Sequence first(lamp), second(lamp);
    first.Then(Animate(other, &Lamp::light, 1, 0.5f)).Call(Write("never"));
    second.Then(Animate(other, &Lamp::light, 1, 0.5f)).Call(Write("second"));
    stage.Frames();
    // This sequence now ends with the other object, while the second stays bound to the lamp and
    // goes on to its call.
    first.BoundTo(other);
    second.Then(Animate(lamp, &Lamp::light, 1, 0.1f));
    DestroyNow(other);
    stage.Frames(10);
    EXPECT_EQ(log, "second ") << "a step whose object has ended is passed over";

    Sequence third(lamp);
    Lamp* late = NewObject("late")->Add<Lamp>();
    third.Then(Animate(lamp, &Lamp::light, 5, 1)).Then(Animate(late, &Lamp::light, 5, 1));
    // Stopping the tweens of an object ends the whole sequence that holds one of them, even if
    // that step hasn't begun.
    StopTweens(late);
    EXPECT_FALSE(third.IsRunning());
}

}  // namespace
}  // namespace engine
