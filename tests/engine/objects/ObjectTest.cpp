/*
 * Tests the tree of objects: how places in the world follow from the parents, the order of
 * children, and the search for components. Positions are compared before and after changes higher
 * up and after moving between parents. Sword and Shield are small components for the last tests:
 * Sword can be found through an interface that isn't a component, and Shield decides the place of
 * its object itself.
 */
#include <functional>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Positioner.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class ObjectTest : public testing::Test {
public:
    Stage stage;
};

void ExpectNear(const Vec3& a, const Vec3& b, const char* what) {
    EXPECT_LT(Distance3(a, b), 1e-4f) << what << ": " << a.x << ", " << a.y;
}

TEST_F(ObjectTest, KnowsItsPlaceInTheWorld) {
    // The place follows from scaling, then turning, then moving. For "mirrored and turned", (1, 2)
    // becomes (-1, 2) by the scale, (-2, -1) by the turn of 90 and (8, 19) by adding (10, 20).
    // Mirroring also reverses the sword's own turn: 90 - 30 = 60. Depth is just added: 2 + 3 = 5.
    const struct {
        const char* how;
        float turn;
        Vec2 scale;
        Vec3 expectedPlace;
        float expectedTurn;
    } cases[] = {
        {"plain", 0, {1, 1}, {11, 22, 5}, 30},
        {"turned", 90, {1, 1}, {8, 21, 5}, 120},
        {"scaled", 0, {2, 3}, {12, 26, 5}, 30},
        {"mirrored", 0, {-1, 1}, {9, 22, 5}, 330},
        {"mirrored and turned", 90, {-1, 1}, {8, 19, 5}, 60},
    };
    for (const auto& c : cases) {
        Object* unit = NewObject("unit");
        unit->SetPosition({10, 20, 2});
        unit->SetTurn(c.turn);
        unit->SetLocalScale(c.scale);
        Object* sword = NewObject("sword", unit);
        sword->SetLocalPosition({1, 2, 3});
        sword->SetLocalTurn(30);
        ExpectNear(sword->Position(), c.expectedPlace, c.how);
        EXPECT_NEAR(sword->Turn(), c.expectedTurn, 1e-3f) << c.how;

        // By default a change of parent keeps the place in the world and adapts the local one;
        // coming back must restore the local values.
        sword->SetParent(nullptr);
        ExpectNear(sword->Position(), c.expectedPlace, c.how);
        sword->SetParent(unit);
        ExpectNear(sword->LocalPosition(), {1, 2, 3}, c.how);
        EXPECT_NEAR(sword->LocalTurn(), 30, 1e-3f) << c.how;
        // With Place::Local the local numbers stay, so the sword jumps to (1, 2, 3) in the world.
        sword->SetParent(nullptr, Place::Local);
        ExpectNear(sword->Position(), {1, 2, 3}, c.how);
    }
}

TEST_F(ObjectTest, FollowsWhateverIsAboveIt) {
    Object* map = NewObject("map");
    // The object between map and unit isn't touched itself, so a change of the map has to reach
    // the unit through it.
    Object* unit = NewObject("unit", NewObject("units", map));
    unit->SetPosition({1, 2});
    EXPECT_EQ(unit->Position(), Vec3(1, 2));
    // The unit stands at (1, 2) relative to the map, so turning the map by 90 gives (-2, 1) and
    // scaling it by (3, 2) gives (3, 4).
    const struct {
        const char* what;
        std::function<void(Object&)> change, undo;
        Vec3 expected;
    } cases[] = {
        {"moved",
         [](Object& o) {
             o.SetPosition({5, 5, 1});
         },
         [](Object& o) { o.SetPosition({}); },
         {6, 7, 1}},
        {"turned", [](Object& o) { o.SetTurn(90); }, [](Object& o) { o.SetTurn(0); }, {-2, 1}},
        {"scaled",
         [](Object& o) {
             o.SetLocalScale({3, 2});
         },
         [](Object& o) {
             o.SetLocalScale({1, 1});
         },
         {3, 4}},
        {"below another",
         [](Object& o) {
             o.SetParent(NewObject("x"), Place::Local);
             o.Parent()->SetPosition({1, 1});
         },
         [](Object& o) { o.SetParent(nullptr, Place::Local); },
         {2, 3}},
    };
    for (const auto& c : cases) {
        c.change(*map);
        // Reading the position after the change as well as after the undo would reveal a value
        // kept from before.
        ExpectNear(unit->Position(), c.expected, c.what);
        c.undo(*map);
        ExpectNear(unit->Position(), {1, 2}, c.what);
    }
}

TEST_F(ObjectTest, KeepsTheOrderOfItsChildren) {
    Object* row = NewObject("row");
    for (const char* name : {"a", "b", "c", "d"})
        NewObject(name, row);
    const auto order = [&] {
        std::string names;
        for (const Object* child : row->Children())
            names += child->name;
        return names;
    };
    row->Child("d")->SetIndex(1);
    EXPECT_EQ(order(), "adbc");
    // A negative index means the last place.
    row->Child("a")->SetIndex(-1);
    EXPECT_EQ(order(), "dbca");
    DestroyNow(row->Child("b"));
    // The order is "dca" once b is gone, so the index of a has moved up from 3 to 2.
    EXPECT_EQ(row->Child("a")->Index(), 2);
    // An object can't go below its own child, which would close a circle.
    EXPECT_THROW(row->SetParent(row->Child("c")), Error);
}

// Not a Component, to show that Get and GetBelow can search for a plain interface, too.
struct Armed {
    virtual ~Armed() = default;
};
class Sword : public Component, public Armed {};
class LongSword : public Sword {};
// Decides where its object is: at first 2 to the right of the parent.
class Shield : public Component, public Positioner {
public:
    Vec2 Local() const override { return Vec2(2, 0) + moved; }
    // The inverse of Local: after MoveTo(p), Local returns p again.
    void MoveTo(Vec2 local) override { moved = local - Vec2(2, 0); }
    // Returning itself puts the component in charge of its object's place.
    Positioner* PlacesOwner() override { return this; }
    Vec2 moved;
};

TEST_F(ObjectTest, FindsComponentsByClassOrInterface) {
    Object* knight = NewObject("knight");
    Object* hand = NewObject("hand", knight);
    Object* bag = NewObject("bag", knight, false);
    LongSword* sword = hand->Add<LongSword>();
    Sword* spare = bag->Add<Sword>();
    EXPECT_EQ(hand->Get<Armed>(), sword);
    EXPECT_EQ(hand->Get<Shield>(), nullptr);
    // The ring has no sword of its own, so the search goes up to the hand.
    EXPECT_EQ(NewObject("ring", hand)->GetAbove<Sword>(), sword);
    // Objects that are inactive, like the bag, are included unless false is passed.
    EXPECT_EQ(knight->GetBelow<Armed>(), (std::vector<Armed*>{sword, spare}));
    EXPECT_EQ(knight->GetBelow<Armed>(false), (std::vector<Armed*>{sword}));
}

TEST_F(ObjectTest, AComponentMayDecideItsPlace) {
    Object* knight = NewObject("knight");
    knight->SetPosition({10, 0});
    Object* arm = NewObject("arm", knight);
    arm->Add<Shield>();
    EXPECT_EQ(arm->Position(), Vec3(12, 0));
    // Goes through MoveTo: (15, 1) in the world is (5, 1) below the knight, which is (3, 1) away
    // from the shield's first place.
    arm->SetPosition({15, 1});
    EXPECT_EQ(arm->Get<Shield>()->moved, Vec2(3, 1));
    DestroyNow(arm->Get<Shield>());
    // The object keeps the place that the component gave it last, and doesn't fall back to an
    // earlier one.
    EXPECT_EQ(arm->Position(), Vec3(15, 1));
}

}  // namespace
}  // namespace engine
