/*
 * A random stress test for the order of hooks. Imps check in each hook that it comes at the right
 * time, then make mischief: they destroy, move, switch, copy or add objects, often from within
 * hooks that other mischief caused. The test repeats this with a hundred seeds, and at the end of
 * a seed no imp may be left. Random choices come from Random, so a failing seed can be run again.
 */
#include <gtest/gtest.h>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// The number of living imps, which limits their growth and reveals leaks, and the number of times
// mischief was made.
int imps = 0, calls = 0;

// Does random things to random objects in its hooks.
class Imp : public Component {
public:
    Imp() { ++imps; }
    ~Imp() override {
        --imps;
        // An imp whose object was not activated may go without either hook, but one that was
        // created must have been destroyed, and disabled before.
        EXPECT_EQ(created, destroyed);
        EXPECT_FALSE(enabled);
    }
    void Describe(Archive& archive) override { archive("rival", rival); }
    void OnCreate() override {
        // exchange sets the flag and returns the old value, so a second call fails the test. This
        // must come before the mischief, which can run further hooks of the same imp or destroy
        // it.
        EXPECT_FALSE(std::exchange(created, true));
        MakeMischief();
    }
    void OnEnable() override {
        EXPECT_TRUE(created && !destroyed);
        EXPECT_FALSE(std::exchange(enabled, true));
        MakeMischief();
    }
    void OnStart() override {
        EXPECT_TRUE(enabled);
        EXPECT_FALSE(std::exchange(started, true));
        MakeMischief();
    }
    void OnUpdate() override {
        EXPECT_TRUE(enabled && started);
        if (Random::Get().Range(0, 8) == 0)
            MakeMischief();
    }
    void OnDisable() override {
        EXPECT_TRUE(std::exchange(enabled, false));
        MakeMischief();
    }
    void OnDestroy() override {
        EXPECT_TRUE(created && !enabled && Exists());
        EXPECT_FALSE(std::exchange(destroyed, true));
        MakeMischief();
    }

private:
    // The Ref is a parameter and so lives in the coroutine's frame, where it tells after each wait
    // and each mischief whether the imp is still there.
    Task<> Lurk(Ref<Imp> self) {
        const struct Guard {
            Ref<Imp> imp;
            // Stops the tasks of the imp while one of them is just being ended, to check that this
            // may happen inside itself.
            ~Guard() {
                if (imp)
                    imp->StopTasks();
            }
        } guard{self};
        while (self) {
            co_await Seconds(0.05f);
            if (self)
                MakeMischief();
        }
    }

    void MakeMischief() {
        // Shared by all imps, because the mischief of one runs hooks of others. Six nested levels
        // act and the seventh returns at once. The guard counts down even when an exception leaves
        // the function.
        static int depth = 0;
        const struct Guard {
            Guard() { ++depth; }
            ~Guard() { --depth; }
        } guard;
        if (depth > 6)
            return;
        ++calls;
        Random& dice = Random::Get();
        const auto someone = [&] {
            const std::vector<Imp*> all = Scenes::Get().FindAll<Imp>(true);
            // The upper end of the range is excluded, so the index stays within the list.
            return all.empty() ? this : all[dice.Range(0, static_cast<int>(all.size()))];
        };
        // Two times in three an imp picks itself, which makes changes to the object whose hook is
        // running frequent.
        Imp* imp = dice.Range(0, 3) > 0 ? this : someone();
        Object* victim = imp->Owner();
        Object* other = someone()->Owner();
        // Numbers 15 to 17 reach the default, so adding imps is the likeliest choice. The branches
        // return right after their action, since it may have destroyed this imp.
        switch (dice.Range(0, 18)) {
            case 0:
                return DestroyNow(victim);
            case 1:
                return Destroy(victim);
            case 2:
                return Destroy(imp, 0.1f);
            case 3:
                return DestroyNow(imp);
            case 4:
                return victim->SetActive(false);
            case 5:
            case 6:
                return victim->SetActive(true);
            case 7:
                // Reads the state anew for the second switch, because hooks may have changed it in
                // between.
                victim->SetActive(!victim->IsActiveSelf());
                return victim->SetActive(!victim->IsActiveSelf());
            case 8:
                return victim->SetParent(other);  // throws if `other` is the victim or below it
            case 9:
                return victim->SetParent(nullptr);
            case 10:
                return imp->SetEnabled(!imp->IsEnabled());
            case 11:
                return Scenes::Get().Survive(victim);
            case 12:
                throw Error("mischief");
            case 13:
                imp->rival = other->Get<Imp>();
                // Without a limit, copies of copies would grow without end. It is checked
                // beforehand, so copying a large tree can still exceed it.
                if (imps < 100)
                    Instantiate(imp, dice.Range(0, 2) ? other : nullptr);
                return;
            case 14:
                imp->Start(imp->Lurk(imp));
                return;
            default:
                if (imps < 100)
                    (dice.Range(0, 2) ? victim : NewObject("den", victim))->Add<Imp>();
        }
    }

    Ref<Imp> rival;
    bool created = false, enabled = false, started = false, destroyed = false;
};

TEST(MischiefTest, HooksAreCalledInOrderWhateverTheyDo) {
    // Stops after the first seed that fails; the trace adds its number to the messages.
    for (std::uint32_t seed = 1; seed <= 100 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        Stage stage({.seed = seed});
        for (int frame = 0; frame < 60; ++frame) {
            if (frame % 5 == 0)
                NewObject("pit")->Add<Imp>();
            stage.Frames();
        }
        stage.Restart();
        // Imps that were made to survive a change of scene must be gone as well.
        EXPECT_EQ(imps, 0);
        stage.TakeErrors();  // the hooks may have caused any errors
    }
    // Makes sure that the test did something: on average more than 100 acts of mischief for each
    // seed.
    EXPECT_GT(calls, 10'000);
}

}  // namespace
}  // namespace engine
