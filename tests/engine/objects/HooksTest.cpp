/*
 * Tests when the hooks of components run, in which order, and what happens when a hook changes or
 * destroys the objects it runs on. Witness writes its hooks to the global diary and then runs the
 * deed stored under the same text, such as "b.Create", so a test plants a deed, activates objects
 * or lets frames pass, and compares the diary. The fixture empties both globals before a test.
 * Later tests cover tasks, delayed ends and what Ref and Keep still give after an end.
 */
#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <string>

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

std::string diary;
// Additional actions for hooks such as "a.Create"; each runs once.
std::map<std::string, std::function<void(Object&)>> deeds;

// Writes down which of its hooks are called: "a.Create a.Enable".
class Witness : public Component {
public:
    void OnCreate() override { Write("Create"); }
    void OnEnable() override { Write("Enable"); }
    void OnStart() override { Write("Start"); }
    void OnUpdate() override { Write("Update"); }
    void OnLateUpdate() override { Write("Late"); }
    void OnDisable() override { Write("Disable"); }
    void OnDestroy() override { Write("Destroy"); }

    Task<> Work() {
        // The destructor runs when the coroutine's frame goes, whether the task finished or was
        // stopped, so "a.idle" marks the end of the task. The name is a copy, so that writing it
        // doesn't need the object.
        const struct Guard {
            std::string name;
            ~Guard() { diary += name + ".idle "; }
        } guard{Owner()->name};
        co_await Seconds(10);
    }

private:
    void Write(const std::string& hook) {
        const std::string line = Owner()->name + "." + hook;
        diary += line + " ";
        // The line is written before the deed runs, so hooks that the deed causes appear after it.
        // Extracting takes the deed out of the map first: "blink" can enable the object again
        // without repeating itself, and the function stays alive while it runs. Nothing may touch
        // the component after the deed, which may have destroyed it.
        if (const auto deed = deeds.extract(line))
            deed.mapped()(*Owner());
    }
};

class HooksTest : public testing::Test {
public:
    HooksTest() {
        diary.clear();
        deeds.clear();
    }
    static Object* Make(const std::string& name, Object* parent = nullptr, bool active = true) {
        // Created inactive, so that the Witness is in place before its hooks can run.
        // SetActive(true) then leads to OnCreate and OnEnable, unless an inactive parent holds
        // them back until it is activated itself.
        Object* object = NewObject(name, parent, false);
        object->Add<Witness>();
        if (active)
            object->SetActive(true);
        return object;
    }
    // Objects that become active together: `a` has the children b and c, and d is a child of b.
    Object* Family() {
        Object* a = Make("a", nullptr, false);
        Object* b = Make("b", a);
        Make("c", a);
        Make("d", b);
        return a;
    }

    Stage stage;
};

TEST_F(HooksTest, RunInOrderFromTheFirstFrameToTheLast) {
    Object* a = Family();
    EXPECT_EQ(diary, "") << "components below an inactive object aren't created yet";
    a->SetActive(true);
    EXPECT_EQ(diary, "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable ");
    diary.clear();
    stage.Frames();
    EXPECT_EQ(diary,
              "a.Start b.Start d.Start c.Start a.Update b.Update d.Update c.Update a.Late b.Late d.Late c.Late ");
    diary.clear();
    // Switching off and on again repeats neither OnCreate nor OnStart.
    a->SetActive(false);
    a->SetActive(true);
    EXPECT_EQ(diary, "a.Disable b.Disable d.Disable c.Disable a.Enable b.Enable d.Enable c.Enable ");
    diary.clear();
    // Destroy waits for the end of the frame, so the family still gets one more OnUpdate and
    // OnLateUpdate. The OnDisable calls of the whole family come before the first OnDestroy.
    Destroy(a);
    EXPECT_TRUE(a->Exists());
    stage.Frames();
    EXPECT_EQ(diary,
              "a.Update b.Update d.Update c.Update a.Late b.Late d.Late c.Late "
              "a.Disable b.Disable d.Disable c.Disable a.Destroy b.Destroy d.Destroy c.Destroy ");
}

// Hooks may do anything to their own family. Still, each OnEnable is followed by an OnDisable in the end, each OnCreate
// by an OnDestroy, and hooks that no longer apply aren't called.
TEST_F(HooksTest, MayDoAnythingToTheirOwnObject) {
    const auto killNow = [](Object& o) { DestroyNow(&o); };
    const auto kill = [](Object& o) { Destroy(&o); };
    const auto off = [](Object& o) { o.SetActive(false); };
    // Run in b.Create, the inner activation finishes the branch of b before the outer one goes on:
    // d.Create b.Enable d.Enable come before c.Create.
    const auto blink = [](Object& o) {
        o.SetActive(false);
        o.SetActive(true);
    };
    const auto killFamily = [](Object& o) { DestroyNow(o.Parent()); };
    const auto leave = [](Object& o) { o.SetParent(nullptr); };
    Object* attic = nullptr;
    // Captures the variable and not its value, because each case makes a new attic. The attic is
    // inactive, so moving there disables the object.
    const auto hide = [&](Object& o) { o.SetParent(attic); };
    const auto disable = [](Object& o) { o.Get<Witness>()->SetEnabled(false); };
    // The text before the "|" is what the activation causes, the text after it is the first frame.
    // For example, when b is destroyed at once in b.Create, d was not created yet and so gets no
    // OnDestroy, and b gets no OnDisable because it was not enabled.
    const struct {
        const char* hook;
        std::function<void(Object&)> deed;
        const char* expected;
    } cases[] = {
        {"b.Create", killNow,
         "a.Create b.Create b.Destroy c.Create a.Enable c.Enable | a.Start c.Start a.Update c.Update a.Late c.Late"},
        {"b.Create", kill,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable | a.Start c.Start a.Update c.Update "
         "a.Late c.Late b.Disable d.Disable b.Destroy d.Destroy"},
        {"b.Create", off,
         "a.Create b.Create c.Create a.Enable c.Enable | a.Start c.Start a.Update c.Update a.Late c.Late"},
        {"b.Create", blink,
         "a.Create b.Create d.Create b.Enable d.Enable c.Create a.Enable c.Enable | b.Start d.Start a.Start c.Start "
         "b.Update d.Update a.Update c.Update b.Late d.Late a.Late c.Late"},
        {"b.Create", disable,
         "a.Create b.Create d.Create c.Create a.Enable d.Enable c.Enable | a.Start d.Start c.Start a.Update d.Update "
         "c.Update a.Late d.Late c.Late"},
        {"b.Create", killFamily, "a.Create b.Create a.Destroy b.Destroy |"},
        {"b.Enable", killNow,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable b.Disable b.Destroy d.Destroy c.Enable | a.Start "
         "c.Start "
         "a.Update c.Update a.Late c.Late"},
        {"b.Enable", leave,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable | a.Start b.Start d.Start c.Start "
         "a.Update b.Update d.Update c.Update a.Late b.Late d.Late c.Late"},
        {"b.Enable", hide,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable b.Disable c.Enable | a.Start c.Start a.Update c.Update "
         "a.Late c.Late"},
        {"b.Start", killNow,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable | a.Start b.Start b.Disable "
         "d.Disable "
         "b.Destroy d.Destroy c.Start a.Update c.Update a.Late c.Late"},
        {"b.Update", off,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable | a.Start b.Start d.Start c.Start "
         "a.Update b.Update b.Disable d.Disable c.Update a.Late c.Late"},
        {"b.Update", killFamily,
         "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable | a.Start b.Start d.Start c.Start "
         "a.Update b.Update a.Disable b.Disable d.Disable c.Disable a.Destroy b.Destroy d.Destroy c.Destroy"},
    };
    for (const auto& c : cases) {
        diary.clear();
        deeds.clear();
        Ref<Object> a = Family();
        attic = NewObject("attic", nullptr, false);
        // Set after Family() and before the activation, which is the first moment at which the
        // hooks can run.
        deeds[c.hook] = c.deed;
        a->SetActive(true);
        diary += "| ";
        stage.Frames();
        EXPECT_EQ(diary, std::string(c.expected) + " ") << c.hook;
        // Loops over a copy of the list of roots, because DestroyNow changes the roots while the
        // loop runs. What the hooks write here is cleared at the start of the next case.
        for (Object* root : std::vector(Scenes::Get().Active()->Roots()))
            DestroyNow(root);
    }
}

TEST_F(HooksTest, MayDestroyTheirParentWhileItIsDisabled) {
    Object* a = Family();
    a->SetActive(true);
    Ref<Object> b = a->Child("b");
    deeds["b.Disable"] = [](Object& o) { DestroyNow(o.Parent()); };
    deeds["d.Destroy"] = [&](Object&) { EXPECT_TRUE(b) << "Refs hold until the last OnDestroy is over"; };
    diary.clear();
    b->SetActive(false);
    // The deed destroys the family while b is halfway through being switched off. b has had its
    // OnDisable and doesn't get it twice, whereas d was not reached yet, so its OnDisable comes
    // just before its OnDestroy.
    EXPECT_EQ(diary, "b.Disable a.Disable c.Disable a.Destroy b.Destroy d.Disable d.Destroy c.Destroy ");
    EXPECT_FALSE(b);

    Ref<Object> e = Make("e");
    deeds["e.Disable"] = [](Object& o) { DestroyNow(&o); };
    deeds["e.Destroy"] = [&](Object&) { EXPECT_TRUE(e); };
    diary.clear();
    // The component is being destroyed when its OnDisable destroys the whole object; still,
    // OnDestroy runs once.
    DestroyNow(e->Get<Witness>());
    EXPECT_EQ(diary, "e.Disable e.Destroy ");
    EXPECT_FALSE(e);
}

TEST_F(HooksTest, TheirExceptionsStopNoOtherHooks) {
    // Both hooks throw after writing their line, so the diary looks as it would without
    // exceptions, and the two errors arrive in the stage's list with the object's path, the class
    // and the hook.
    deeds["b.Create"] = deeds["b.Update"] = [](Object&) { throw std::runtime_error("a bad day"); };
    Family()->SetActive(true);
    stage.Frames();
    EXPECT_EQ(diary,
              "a.Create b.Create d.Create c.Create a.Enable b.Enable d.Enable c.Enable a.Start b.Start d.Start c.Start "
              "a.Update b.Update d.Update c.Update a.Late b.Late d.Late c.Late ");
    const std::vector<std::string> errors = stage.TakeErrors();
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_NE(errors.back().find("a/b: Witness::OnUpdate: a bad day"), std::string::npos) << errors.back();
}

TEST_F(HooksTest, TasksEndWhenTheirObjectIsDeactivated) {
    Object* a = Make("a");
    Witness* witness = a->Get<Witness>();
    TaskHandle work = witness->Start(witness->Work());
    witness->SetEnabled(false);
    stage.Frames();
    EXPECT_TRUE(work.Running()) << "a component that is switched off goes on with its tasks";
    witness->SetEnabled(true);
    diary.clear();
    a->SetActive(false);
    EXPECT_EQ(diary, "a.Disable a.idle ");
    // An inactive object takes no new tasks: the handle that comes back isn't running.
    EXPECT_FALSE(witness->Start(witness->Work()).Running());
    a->SetActive(true);
    // Activating the object again doesn't revive a task that was ended.
    EXPECT_FALSE(work.Running());

    work = witness->Start(witness->Work());
    diary.clear();
    DestroyNow(witness);
    // The task ends between OnDisable and OnDestroy, so its cleanup still finds a component that
    // isn't destroyed.
    EXPECT_EQ(diary, "a.Disable a.idle a.Destroy ") << "a component may go alone";
    EXPECT_TRUE(a->Exists());
    EXPECT_TRUE(a->Components().empty());
}

// Code may still fill a window that is closed in the same frame, and relies on the values that OnCreate sets.
TEST_F(HooksTest, AChildOfAnEndingObjectIsCreatedAndEndsWithIt) {
    Ref<Object> a = Make("a");
    stage.Frames();
    Destroy(a.Get());
    diary.clear();
    Ref<Object> late = Make("late", a.Get()), saved = Make("saved", a.Get());
    EXPECT_EQ(diary, "late.Create late.Enable saved.Create saved.Enable ");
    EXPECT_EQ(Scenes::Get().FindObject("a"), nullptr) << "it is passed over already";
    // Leaving the parent in the last OnLateUpdate is early enough to escape its end. "saved" then
    // starts in the following frame, since neither child got an OnStart in the frame in which a
    // ended.
    deeds["a.Late"] = [&](Object&) { saved->SetParent(nullptr); };
    deeds["a.Destroy"] = [&](Object& o) {
        EXPECT_TRUE(a) << "Refs hold until the last OnDestroy is over";
        // A child made this late leaves no line in the diary: it gets neither OnCreate nor
        // OnDestroy.
        Make("later", &o);
    };
    diary.clear();
    stage.Frames();
    EXPECT_EQ(diary, "a.Update a.Late a.Disable late.Disable a.Destroy late.Destroy ");
    EXPECT_FALSE(a || late);
    diary.clear();
    stage.Frames();
    EXPECT_EQ(diary, "saved.Start saved.Update saved.Late ");
}

TEST_F(HooksTest, ADelayedEndCountsGameTime) {
    // Inactive on purpose: the delay runs on although the object gets no updates.
    Ref<Object> a = Make("a", nullptr, false);
    Destroy(a.Get(), 0.1f);
    stage.Frames(5);
    EXPECT_TRUE(a);
    stage.Frames(1);
    EXPECT_FALSE(a);
    // The Ref is empty by now, so both calls get null and must do nothing.
    Destroy(a.Get());
    DestroyNow(nullptr);
}

TEST_F(HooksTest, AnEndedObjectCanBeReadWhileAKeepHoldsIt) {
    Object* field = Make("field");
    field->SetPosition({10, 0});
    Object* archer = Make("archer", field);
    archer->SetLocalPosition({5, 2});
    const Keep<Witness> kept = archer->Get<Witness>();
    // A second Witness on the same object, which goes before the object does.
    Keep<Witness> alone = archer->Add<Witness>();
    DestroyNow(alone.Get());
    Destroy(field);
    stage.Frames(3);
    // Both count as ended when tested, yet the arrow operator still reaches what is left of them.
    EXPECT_FALSE(kept || alone);
    EXPECT_EQ(kept->Owner()->name, "archer");
    // The world position still includes the parent that ended along with it: 10 + 5 and 0 + 2.
    EXPECT_EQ(kept->Owner()->Position(), Vec3(15, 2));
    EXPECT_EQ(alone->Owner(), kept->Owner()) << "a component that went before keeps its object's remains, too";
}

}  // namespace
}  // namespace engine
