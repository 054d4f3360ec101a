/*
 * Lets circles look at a grid of 8 by 6 cells and checks which cells come into sight, which are
 * remembered and when the grid looks again. The grid covers x from 10 to 26 and y from 20 to 26,
 * so a cell is 2 wide and 1 high. Refresh looks again at once, while App::Frame leaves the moment
 * to the grid.
 */
#include <gtest/gtest.h>
#include <string>

#include "engine/core/App.h"
#include "engine/map/SightCircle.h"
#include "engine/map/SightGrid.h"
#include "engine/objects/Instantiate.h"

namespace engine {
namespace {

class SightGridTest : public testing::Test {
protected:
    SightGridTest() {
        Object* object = NewObject("Sight");
        object->SetPosition({10, 20, 0});
        grid = object->Add<SightGrid>();
        grid->layer = "Mine";
        grid->size = {16, 6};
        grid->columns = 8;
        grid->rows = 6;
    }
    SightCircle* Look(Vec2 from, float radius, const char* layer = "Mine") {
        Object* object = NewObject("Seer");
        object->SetPosition(from);
        object->SetLayer(layer);
        auto* circle = object->Add<SightCircle>();
        circle->radius = radius;
        return circle;
    }
    std::string Map() const {  // the top row comes first
        std::string map;
        for (int row = grid->rows - 1; row >= 0; --row) {
            for (int column = 0; column < grid->columns; ++column)
                map += " .O"[static_cast<int>(grid->Cells()[row * grid->columns + column])];
            map += '\n';
        }
        return map;
    }

    App app{{.seed = 1}};
    SightGrid* grid = nullptr;
};

// A distance equal to the radius still counts: the centre at (19, 23.5) is exactly 2 away from
// (17, 23.5).
TEST_F(SightGridTest, SeesCellsWhoseCentreLiesInACircle) {
    Look({17, 23.5f}, 2);  // a cell's centre; the centres of some other cells are exactly on the circle
    SightCircle* scaled = Look({26, 26}, 0.5f);  // around the grid's upper right corner
    // The radius grows with the scale, whatever its sign: 0.5 * 3 = 1.5 reaches the corner cell's
    // centre at (25, 25.5), 1.12 away, but not the one below it, 1.80 away.
    scaled->Owner()->SetLocalScale({-3, 3});
    Look({12, 21}, 5, "Theirs");
    grid->Refresh();
    EXPECT_EQ(Map(),
              "   O   O\n"
              "   O    \n"
              "  OOO   \n"
              "   O    \n"
              "   O    \n"
              "        \n");
}

TEST_F(SightGridTest, RemembersWhatWasSeen) {
    SightCircle* scout = Look({11, 20.5f}, 0.1f);
    app.Frame(0.05f);
    EXPECT_TRUE(grid->InSight({10, 20}));
    EXPECT_TRUE(grid->InSight({11.99f, 20.99f}));
    // A cell owns its left and lower edges but not the right and upper ones, so x = 12 and y = 21
    // belong to its neighbours. The last two points lie just past the grid itself.
    for (const Vec2 outside : {Vec2{9.99f, 20}, {10, 19.99f}, {12, 20}, {10, 21}, {26, 20}, {10, 26}})
        EXPECT_FALSE(grid->WasSeen(outside)) << outside.x << ", " << outside.y;

    scout->Owner()->SetPosition({25, 25.5f, 0});
    // The frames end at 0.05, 0.09 and 0.14 s, so the last one is the first to pass a tenth of a
    // second.
    app.Frame(0.04f);
    EXPECT_TRUE(grid->InSight({10, 20})) << "a tenth of a second has not passed";
    app.Frame(0.05f);
    EXPECT_FALSE(grid->InSight({10, 20}));
    EXPECT_TRUE(grid->WasSeen({10, 20}));
    EXPECT_TRUE(grid->InSight({25, 25}));

    scout->Owner()->SetActive(false);
    grid->Refresh();
    EXPECT_FALSE(grid->InSight({25, 25}));

    // The scout looks again, so that the empty size alone can be why nothing is in sight.
    scout->Owner()->SetActive(true);
    grid->size = {};
    grid->Refresh();
    EXPECT_FALSE(grid->InSight({25, 25})) << "a grid without size sees nothing";
}

}  // namespace
}  // namespace engine
