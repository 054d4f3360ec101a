/*
 * Checks which objects a search around a unit finds, and in which order. Each object is named with
 * one letter, so a result can be compared as a short string. The objects are searchable as soon as
 * their side has them, without a frame being run. The order matters because searches for a single
 * object return the first match.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/units/MapObject.h"
#include "game/units/Surroundings.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// A second kind on the map, which makes the grouping by kind visible in the results.
class Tree : public MapObject {
    std::string_view KindName() const override { return "Tree"; }
};

class SurroundingsTest : public testing::Test {
protected:
    template <class T = MapObject>
    T& Put(const char* name, int side, engine::Vec3 place) {
        T& object = *engine::NewObject(name)->Add<T>();
        object.Owner()->SetPosition(place);
        object.PlayerId = side;
        object.AttachedPlayerController = &field.Side(side);
        field.Side(side).AddToSpawnObjects(object);
        return object;
    }
    static std::string Names(const FoundObjects& found) {
        std::string names;
        for (const MapObject* object : found)
            names += object->Owner()->name;
        return names;
    }

    // With three sides, a search by side 0 meets two different enemies.
    Battlefield field{3};
};

TEST_F(SurroundingsTest, FindsNearbyObjectsInAFixedOrder) {
    // Seen from "a", "b" is 4.9 away and "c" exactly 5. "e" is 5 off in depth, which must not
    // count, so it is 2 away. "h" is destroyed before the search and may not turn up.
    const MapObject& center = Put("a", 0, {50, 25});
    Put("b", 0, {54.9f, 25});
    Put("c", 0, {55, 25});
    Put("d", 2, {50, 26});
    Put("e", 1, {52, 25, -5});
    Put<Tree>("f", 1, {50, 25});
    Put("g", 1, {48, 25});
    MapObject& gone = Put("h", 1, {49, 25});
    engine::DestroyNow(gone.Owner());

    const Surroundings around(center);
    const auto notG = [](const MapObject& object) { return object.Owner()->name != "g"; };
    EXPECT_EQ(Names(around.FindObjectsInRadiusImmediate(5, Whose::Mine)), "ab")
        << "a unit exactly at the radius is outside";
    // Side 1 comes before side 2, so "d" is last although it is nearer than "e". Within side 1 the
    // tree "f" follows the plain objects, though it was placed before "g".
    EXPECT_EQ(Names(around.FindObjectsInRadiusImmediate(5, Whose::Enemies)), "egfd") << "players, kinds, objects";
    EXPECT_EQ(Names(around.FindObjectsInRadiusImmediate(5, Whose::Enemies, notG)), "efd");
    // The search is made around the given point instead of the unit: "g" stands on it, while "e"
    // is 4 away.
    EXPECT_EQ(Names(around.FindObjectsInRadius(1, Whose::Enemies, engine::Vec2(48, 25))), "g");
    // Even the unit itself, at distance 0, is not nearer than 0.
    EXPECT_EQ(Names(around.FindObjectsInRadiusImmediate(0, Whose::Mine)), "");
    // The first in the fixed order is returned, not the nearest, which would be "f" at distance 0.
    EXPECT_EQ(around.FindObjectInRadius(5, Whose::Enemies, notG)->Owner()->name, "e");
}

TEST_F(SurroundingsTest, OfEquallyNearEnemiesTheFirstCounts) {
    const MapObject& center = Put("a", 0, {50, 25});
    // The distances from the centre are 4, 3 and 3. "c" and "d" are equally near, and "c" was
    // placed first. A radius of 3 excludes them both.
    Put("b", 1, {54, 25});
    Put("c", 1, {47, 25});
    Put("d", 1, {53, 25});
    const Surroundings around(center);
    EXPECT_EQ(around.TryFindClosestEnemyObjectInRadius({50, 25}, 10)->Owner()->name, "c");
    EXPECT_EQ(around.TryFindClosestEnemyObjectInRadius({50, 25}, 3), nullptr);
    // Distances count from the given point and not from the unit: "b" is 36 away, "d" 37 and "c"
    // 43.
    EXPECT_EQ(around.TryFindClosestEnemyObjectInRadius({90, 25}, 200)->Owner()->name, "b") << "however far";
}

TEST_F(SurroundingsTest, AnEndedObjectFindsNothing) {
    MapObject& center = Put("a", 0, {50, 25});
    // Stands on the very same spot, so an empty result can only come from the ended centre.
    Put("b", 0, {50, 25});
    engine::DestroyNow(center.Owner());
    EXPECT_TRUE(Surroundings(center).FindObjectsInRadiusImmediate(5, Whose::Mine).empty());
    EXPECT_EQ(field.stage.TakeErrors().size(), 1u);
}

}  // namespace
}  // namespace game
