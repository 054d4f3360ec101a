#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/objects/Instantiate.h"
#include "game/players/ObjectGrid.h"
#include "game/units/MapObject.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using engine::Vec2;

class ObjectGridTest : public testing::Test {
protected:
    MapObject& Add(std::uint64_t order) {
        auto& object = *engine::NewObject("Somebody")->Add<MapObject>();
        object.spawnId = static_cast<int>(order);
        object.Owner()->SetPosition(Place());
        walk.emplace(order, &object);
        grid.Add(object, order);
        return object;
    }

    // Some places lie outside the map.
    static Vec2 Place() {
        return {engine::Random::Get().Range(-20.0f, 160.0f), engine::Random::Get().Range(-5.0f, 55.0f)};
    }

    void ExpectSameAsWalk(const char* when) {
        for (int i = 0; i < 50; ++i) {
            const Vec2 center = Place();
            const float radius = engine::Random::Get().Range(0.0f, 30.0f);
            std::vector<MapObject*> expected, found;
            for (const auto& [order, object] : walk)
                if (engine::Distance(object->Position(), center) < radius)
                    expected.push_back(object);
            grid.Collect(center, radius, found);
            EXPECT_EQ(found, expected) << when << ", within " << radius << " of " << center.x << ", " << center.y;
        }
    }

    engine::Stage stage;
    std::map<std::uint64_t, MapObject*> walk;
    ObjectGrid grid;
};

TEST_F(ObjectGridTest, FindsTheSameObjectsAsASearchThroughAll) {
    for (std::uint64_t i = 0; i < 300; ++i)
        Add(i % 3 << 32 | i);  // the upper half of an order is the object's kind
    ExpectSameAsWalk("when all are new");

    for (const auto& [order, object] : walk)
        object->Owner()->SetPosition(object->Position() + engine::Vec3(0.4f, -0.4f));
    ExpectSameAsWalk("when all have walked a step since the frame's first search");

    for (const std::uint64_t gone : {3, 5, 9}) {
        grid.Remove(*walk.at(gone % 3 << 32 | gone));
        walk.erase(gone % 3 << 32 | gone);
    }
    ExpectSameAsWalk("when some have ended meanwhile");

    walk.begin()->second->Owner()->SetPosition(Vec2{70, 20});
    grid.NoteJump();
    Add(1000);
    ExpectSameAsWalk("when one was put elsewhere, and one is new");

    for (const auto& [order, object] : walk)
        object->Owner()->SetPosition(Place());
    stage.Frames();
    ExpectSameAsWalk("in the next frame");
}

}  // namespace
}  // namespace game
