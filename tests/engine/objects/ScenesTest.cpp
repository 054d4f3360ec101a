/*
 * Loads, changes and unloads scenes from small files in a temporary folder and checks which scenes
 * and objects remain. Load and Unload report bad requests at once by throwing, but valid changes
 * take effect in a later frame, so the tests run frames before they look. What is destroyed on the
 * way writes itself into a text shared by the file, which the fixture clears for each test.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

std::string gone;

class Guest : public Component {
public:
    void OnDestroy() override {
        gone += Owner()->name + (Owner()->InScene()->IsClosing() ? " leaves, " : " falls, ");
        // The new guest repeats this if it was enabled, so a ghost made in an open scene shows up
        // later in the text and one made during closing does not.
        NewObject("ghost")->Add<Guest>();  // is destroyed with the scene
    }
};

class Places : public TempFolder {
public:
    Places() {
        Write("scenes/Town.json", R"({"objects": [{"name": "Inn", "children": [{"name": "Door", "tag": "way"}]}]})");
        Write("scenes/Field.json",
              R"({"objects": [{"name": "Door", "tag": "way"}, {"name": "Cave", "active": false}]})");
        Write("scenes/Broken.json", R"({"objects": [{"name": "Inn", "components": [{"type": "Gest"}]}]})");
    }
};

class ScenesTest : public testing::Test {
public:
    ScenesTest() { gone.clear(); }
    static std::string Names(const std::vector<Scene*>& scenes) {
        std::string names;
        for (const Scene* scene : scenes)
            names += scene->name + (scene == Scenes::Get().Active() ? "! " : " ");
        return names;
    }

    // The folder must be declared before the stage, which takes its path on construction.
    Places content;
    Stage stage{{.scene = "Town", .content = content.Path()}};
    Scenes& scenes = Scenes::Get();
};

TEST_F(ScenesTest, ChangeAfterTheFrameHasBeenDrawn) {
    std::string log;
    // The coroutine gets the test and the log as parameters, not as captures. Both must outlive
    // it, because it continues during later frames.
    const auto follow = [](ScenesTest& test, std::string& log) -> Task<> {
        co_await test.scenes.Load("Field", SceneLoad::Beside);
        log += Names(test.scenes.All()) + "| ";
        co_await test.scenes.Load("Town");
        log += Names(test.scenes.All()) + "| ";
    };
    stage.Frames();
    EXPECT_EQ(Names(scenes.All()), "Town! ");
    const Ref<Object> inn = scenes.FindObject("Inn");
    Object* guest = NewObject("guest");
    guest->Add<Guest>();
    Object* friendly = NewObject("friend", inn.Get());
    friendly->Add<Guest>();
    scenes.Survive(friendly);
    DestroyNow(NewObject("bandit")->Add<Guest>()->Owner());

    stage.app->Start(follow(*this, log));
    // The task has run up to its first co_await, and nothing is loaded until the next frame.
    EXPECT_EQ(log, "");
    stage.Frames();
    EXPECT_EQ(log, "Town! Field | ");
    // Field was added beside Town, so the old Town is still whole; the second load has been
    // requested but not carried out.
    EXPECT_TRUE(inn);
    stage.Frames();
    EXPECT_EQ(log, "Town! Field | Town! | ");
    // Loading Town again replaces even the scene of the same name, so its former objects are gone.
    EXPECT_FALSE(inn);
    EXPECT_TRUE(friendly->IsActive()) << "an object that survives the change continues";
    // The bandit falls in an open scene and leaves a living ghost, which is the one that leaves
    // here. The ghost that the guest makes while the scene closes stays silent.
    EXPECT_EQ(gone, "bandit falls, guest leaves, ghost leaves, ") << "and no component of the old scene is enabled";

    scenes.Unload("Town");
    stage.Frames();
    EXPECT_EQ(Names(scenes.All()), "! ") << "there is always one for new objects";
}

TEST_F(ScenesTest, ABrokenSceneChangesNothing) {
    stage.Frames();
    EXPECT_THROW(scenes.Load("Nowhere"), Error);
    EXPECT_THROW(scenes.Load("Broken"), Error);
    EXPECT_THROW(scenes.Unload("Field"), Error);
    stage.Frames();
    EXPECT_EQ(Names(scenes.All()), "Town! ");
}

TEST_F(ScenesTest, FindObjectsInAFixedOrder) {
    scenes.Load("Field", SceneLoad::Beside);
    stage.Frames();
    const auto path = [](const Object* object) { return object ? object->Path() : "none"; };
    EXPECT_EQ(path(scenes.FindObject("Door")), "Inn/Door");
    EXPECT_EQ(path(scenes.FindObject("Inn/Door")), "Inn/Door");
    // Each part of a path must be a whole name; the end of "Inn" does not match.
    EXPECT_EQ(path(scenes.FindObject("nn/Door")), "none");
    EXPECT_EQ(path(scenes.FindObject("Cave")), "none") << "it is not active";
    Object* late = NewObject("late");
    late->tag = "way";
    scenes.Survive(late);
    std::string found;
    for (const Object* object : scenes.FindTagged("way"))
        found += object->Path() + " ";
    // Objects that survive scene changes come first, then the scenes in the order they were
    // loaded: Town's door before Field's.
    EXPECT_EQ(found, "late Inn/Door Door ");
}

}  // namespace
}  // namespace engine
