/*
 * Lets a puddle of radius 2 dry on a fresh battlefield for each pair of duration and interval, and
 * counts its hits by the health that its victims lost. Two enemies stand where it must hurt them,
 * and three other units must be spared.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "game/units/shots/AlchemistPuddle.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(AlchemistPuddleTest, HurtsEnemiesInsideUntilItDisappears) {
    // Each of the `times` hits costs 5 health. A begun interval counts in full: 2.5 seconds with a
    // pause of 1 give 3 hits and last 3 seconds. 0.9f / 0.3f falls just below 3, so rounding down
    // would lose a hit. A pause of 0 must still come to an end.
    const struct {
        const char* when;
        float duration, interval;
        int times;
        float dryAfter;
    } cases[] = {
        {"once a second", 3, 1, 3, 3},
        {"times that do not add up", 2.5f, 1, 3, 3},
        {"tenths of seconds", 0.9f, 0.3f, 3, 0.9f},
        {"its alchemist is slower than it dries", 0.5f, 2, 1, 0.5f},
        {"dry from the beginning", 0, 1, 0, 0},
        {"its alchemist knows no pause", 0.2f, 0, 10, 0.2f},
    };
    for (const auto& c : cases) {
        Battlefield field;
        const auto put = [&](int side, float x) -> MapObject& {
            auto& object = *engine::NewObject("Somebody")->Add<MapObject>();
            object.Owner()->SetPosition({x, 10});
            object.PlayerId = side;
            object.Map = &field.Map();
            object.SetHp(1000, false, false);
            object.Health.MaxHp = 1000;
            field.Side(side).AddToSpawnObjects(object);
            return object;
        };
        const MapObject& inside = put(1, 11);
        MapObject& cloaked = put(1, 9);
        cloaked.IsInvisibility = true;
        // Exactly 2 away from the puddle, which already counts as outside.
        const MapObject& atTheRim = put(1, 12);
        const MapObject& friendly = put(0, 10);
        MapObject& hidden = put(1, 10);
        hidden.isNotDestroy = true;
        // The reference turns false once the puddle is destroyed, which the last check of each
        // case needs.
        const engine::Ref<AlchemistPuddle> puddle(engine::NewObject("Puddle")->Add<AlchemistPuddle>());
        puddle->Owner()->SetPosition({10, 10});
        puddle->Map = &field.Map();
        puddle->StartAttackUnitInRadius(2, c.duration, 5, c.interval);
        field.stage.Advance(engine::Seconds(c.dryAfter + 0.2f));
        EXPECT_EQ(inside.Health.Hp, 1000 - 5 * c.times) << c.when;
        EXPECT_EQ(cloaked.Health.Hp, inside.Health.Hp) << c.when;
        for (const MapObject* other : {&atTheRim, &friendly, static_cast<const MapObject*>(&hidden)})
            EXPECT_EQ(other->Health.Hp, 1000) << c.when;
        EXPECT_FALSE(puddle) << c.when;
    }
}

}  // namespace
}  // namespace game
