/*
 * Checks which objects a camera sees, in which order they are drawn, and how places in the world
 * map to the screen. The fixture sets a fixed screen size and a camera, Put adds named squares,
 * and Drawn returns the names in drawing order, so a test compares one short text.
 */
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "engine/map/Camera.h"
#include "engine/map/DrawList.h"
#include "engine/map/Drawable.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// A square of one unit around its own origin. It builds no meshes, since the tests look only at
// the list and not at what is drawn.
class Square : public Drawable {
public:
    Box Bounds() const override { return {{-0.5f, -0.5f}, {1, 1}}; }
    void Build(std::vector<Mesh>& out) const override {}
};

class DrawListTest : public testing::Test {
protected:
    DrawListTest() {
        Screen::Get().Resize(200, 100);
        camera = NewObject("Camera")->Add<Camera>();
        // The size is half the visible height, so 10 units fill 100 pixels, and each unit takes 10
        // pixels.
        camera->size = 5;  // sees 20 x 10 units around the origin
    }

    static Object* Put(const char* name, Vec3 at = {}, const char* sorting = "Units", int order = 0,
                       Object* parent = nullptr) {
        Object* object = NewObject(name, parent);
        object->SetPosition(at);
        auto* square = object->Add<Square>();
        square->sorting = sorting;
        square->order = order;
        return object;
    }

    std::string Drawn() const {
        std::string names;
        for (const DrawList::Item& item : DrawList::Get().Seen(*camera))
            names += (names.empty() ? "" : " ") + item.drawable->Owner()->name;
        return names;
    }

    // As a member it exists before the body of the constructor runs, which already creates the
    // camera object.
    Stage stage;
    Camera* camera;
};

TEST_F(DrawListTest, SortsByLayerThenOrderThenDepthThenTree) {
    // The squares are added in another order than the expected one. Depth counts only between
    // equal layers and orders, with the greater z drawn first: far at 7 comes before near at -1,
    // but shadow at -50 precedes both through its order. The order 99 does not lift ground out of
    // its layer, and the fully transparent ghost is left out.
    Put("cloud", {0, 0, 90}, "SuperUi");
    Put("near", {0, 0, -1});
    Put("far", {0, 0, 7});
    Put("flag", {0, 0, 50}, "Units", 1);
    Put("shadow", {0, 0, -50}, "Units", -1);
    Put("ground", {}, "Ground", 99);
    Put("ghost")->Get<Square>()->color.a = 0;
    EXPECT_EQ(Drawn(), "ground shadow far near flag cloud");
}

TEST_F(DrawListTest, EqualObjectsAreDrawnInTheOrderOfTheTree) {
    // Second is created before the children of first, so the order of creation would give another
    // result than the tree, where a parent comes first and its children follow before the next
    // sibling.
    Object* first = Put("first");
    Object* second = Put("second");
    Put("hat", {}, "Units", 0, first);
    Put("coat", {}, "Units", 0, first);
    EXPECT_EQ(Drawn(), "first hat coat second");
    // Switching an object off and on must not move it to the end of its siblings.
    first->Child("hat")->SetActive(false);
    first->Child("hat")->SetActive(true);
    EXPECT_EQ(Drawn(), "first hat coat second");
    second->SetIndex(0);
    first->Child("coat")->SetIndex(0);
    EXPECT_EQ(Drawn(), "second first coat hat");
}

TEST_F(DrawListTest, ContainsOnlyWhatTheCameraShows) {
    // The view ends at x = 10. The left side of edge is at 9.9 and that of beyond at 10.1.
    Put("edge", {10.4f, 0});
    Put("beyond", {10.6f, 0});
    // Even turned, it reaches down only to about 7.3, above the view's upper end at 5. It comes
    // into sight when the turned camera sees up to 10.
    Put("turned", {0, 8})->SetTurn(30);
    // The negative width mirrors the square, which must still cover 5 to 55 and not count as
    // empty.
    Put("large", {30, 0})->SetLocalScale({-50, 50});
    Put("hidden")->SetLayer("MiniMapExclude");
    camera->except = {"MiniMapExclude"};
    EXPECT_EQ(Drawn(), "edge large");
    camera->Owner()->SetTurn(90);  // now the camera sees 10 x 20 units
    EXPECT_EQ(Drawn(), "turned large");
    camera->only = {"MiniMapExclude"};
    camera->except = {};
    EXPECT_EQ(Drawn(), "hidden");
}

TEST_F(DrawListTest, ScreenAndWorldAgree) {
    camera->Owner()->SetPosition({3, 4, -10});
    camera->view = {{0.5f, 0}, {0.5f, 1}};  // the camera draws on the right half of the screen
    // The right half is 100 pixels wide, so its middle is at 150. The next place lies 1 unit to
    // the right and 2 above, which adds 10 and 20 pixels, with y growing upwards.
    EXPECT_EQ(camera->ToScreen({3, 4}), (Vec2{150, 50}));
    EXPECT_EQ(camera->ToScreen({4, 6}), (Vec2{160, 70}));
    camera->Owner()->SetTurn(90);  // objects to the right are now drawn below
    const Vec2 turned = camera->ToScreen({4, 4});
    EXPECT_NEAR(turned.x, 150, 1e-3);
    EXPECT_NEAR(turned.y, 40, 1e-3);
    // The first place lies outside the camera's half of the screen, and the conversion must be
    // reversible there, too.
    for (const Vec2 place : {Vec2{0, 0}, Vec2{123, 7}}) {
        const Vec2 back = camera->ToScreen(camera->ToWorld(place));
        EXPECT_NEAR(back.x, place.x, 1e-3);
        EXPECT_NEAR(back.y, place.y, 1e-3);
    }
}

}  // namespace
}  // namespace engine
