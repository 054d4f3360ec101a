/*
 * Checks three kinds of singletons: the plain object P, a component on an object in the scene, and
 * a record loaded from the content. The tests show what becomes of a second instance and what a
 * caller gets when there is none. Errors reported on the way are collected by the stage and
 * counted with TakeErrors.
 */
#include <gtest/gtest.h>

#include "engine/assets/Classes.h"
#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"
#include "game/common/MonoSingleton.h"
#include "game/common/P.h"
#include "game/common/SingletonScriptableObject.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class Herald : public MonoSingleton<Herald> {};

TEST(PTest, ComparesTheScreensWidthWithTheDesigned) {
    engine::Stage stage;
    engine::Screen::Get().width = 2668;
    engine::Screen::Get().height = 1500;
    EXPECT_EQ(P::DeltaAspect(), 1);
    engine::Screen::Get().width = 4002;
    // The width is 1.5 times the 2668 of the first case at the same height.
    EXPECT_FLOAT_EQ(P::DeltaAspect(), 1.5f);
}

TEST(SingletonTest, ASecondInstanceIsAnErrorAndIsIgnored) {
    engine::Stage stage;
    P& first = P::Get();
    // Get has made the first instance already, so this one reports the error and doesn't take its
    // place.
    const P second;
    EXPECT_EQ(&P::Get(), &first);
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

TEST(MonoSingletonTest, TheFirstInstanceIsUsedUntilItEnds) {
    engine::Stage stage;
    EXPECT_TRUE(Herald::IsNull());
    // Asking for a missing instance gives null and reports an error, whereas IsNull above asks
    // without one.
    EXPECT_FALSE(Herald::Get());
    engine::Object* first = engine::NewObject("first");
    first->Add<Herald>();
    // A Ref can still be tested after its object has ended, which a plain pointer couldn't.
    engine::Ref<engine::Object> second = engine::NewObject("second");
    second->Add<Herald>();
    stage.Frames();
    EXPECT_EQ(Herald::Get()->Owner(), first);
    // The whole object of the second instance is gone, not just its component.
    EXPECT_FALSE(second);
    EXPECT_EQ(stage.TakeErrors().size(), 2u) << "one for the missing, one for the second";

    engine::DestroyNow(first);
    EXPECT_TRUE(Herald::IsNull());
    engine::Object* third = engine::NewObject("third");
    third->Add<Herald>();
    // The end of the first instance has freed the place, and the third takes it at once, before a
    // frame passes.
    EXPECT_EQ(Herald::Get()->Owner(), third);
}

class Rules : public SingletonScriptableObject<Rules> {
public:
    // Connects the key "lives" of the JSON with the field.
    void Describe(engine::Archive& archive) override { archive("lives", lives); }
    int lives = 1;
};

TEST(SingletonScriptableObjectTest, LoadsTheRecordOfItsName) {
    // The types must be known before the record is loaded, since its file names them. The file
    // itself is called after the class.
    engine::RegisterAssets();
    engine::Classes::Get().Add<Rules, engine::Record>("Rules");
    const engine::TempFolder content;
    content.Write("records/Rules.json", R"({"type": "Rules", "lives": 3})");
    engine::Stage stage({.content = content.Path()});
    // The class starts with 1, so 3 can only come from the file.
    EXPECT_EQ(Rules::Get().lives, 3);
    EXPECT_EQ(&Rules::Get(), &Rules::Get());
}

}  // namespace
}  // namespace game
