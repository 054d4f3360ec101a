/*
 * Shoots arrows from a bare archer at units on a battlefield and lets time pass, to check whom
 * they hurt and when they vanish. Bullets come from the map's pool, so a finished one is inactive
 * rather than destroyed, and the next shot may get the same object. The archer deals no damage
 * itself.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/units/IAttacker.h"
#include "game/units/shots/Bullet.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class Archer : public MapObject, public IAttacker {
public:
    float AttackDistance() const override { return 10; }
    // Does nothing, so that health can only be lost through the bullet.
    void DecrementHpOnTarget(const Hit& hit) override {}
};

class BulletTest : public testing::Test {
protected:
    template <class T = MapObject>
    T& Put(engine::Vec2 place) {
        engine::Object* object = engine::NewObject("One");
        object->SetPosition(place);
        auto& one = *object->Add<T>();
        one.Map = &field.Map();
        field.stage.Frames();
        // Set after the first frame, so that nothing which the component does in that frame can
        // overwrite these values.
        one.Health.MaxHp = one.Health.Hp = 100;
        one.Attack = 10;
        return one;
    }
    Bullet& Shoot(Archer& by, MapObject& target, std::optional<engine::Vec2> over = {}) {
        // The pool is asked with the arrow template's own Bullet as the pattern, and places the
        // bullet at the archer.
        Bullet& bullet = field.Map().Bullets.Rent(*arrow->Root().Get<Bullet>(), by, by.Position());
        bullet.Shoot({.attacker = &by, .target = &target}, over);
        return bullet;
    }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
    engine::Asset<engine::Template> arrow = engine::Assets::Get().LoadNow<engine::Template>("templates/shots/arrow");
};

TEST_F(BulletTest, HitsItsTargetEvenIfItMovesOrTheArcherDies) {
    // A hit takes the archer's attack of 10 from 100 health, hence 90. `over` is the top of a
    // curved flight: {14, 12} lies halfway to the ogre and 2 above the straight line.
    const struct {
        const char* when;
        std::optional<engine::Vec2> over;
        std::function<void(Archer& archer, MapObject& target)> happens;
        float left;
    } cases[] = {
        {"straight", {}, [](auto&, auto&) {}, 90},
        {"in a bow", {{14, 12}}, [](auto&, auto&) {}, 90},
        {"after a target that walks off",
         {},
         [](auto&, auto& target) {
             target.Owner()->SetPosition({18, 18});
         },
         90},
        {"after its archer has died", {}, [](auto& archer, auto&) { engine::DestroyNow(&archer); }, 90},
        {"the target has died: nobody", {}, [](auto&, auto& target) { engine::DestroyNow(&target); }, 100},
        {"while it is still in its bow: nobody", {{14, 12}}, [](auto&, auto& t) { engine::DestroyNow(&t); }, 100},
    };
    for (const auto& c : cases) {
        auto& archer = Put<Archer>({10, 10});
        // Keeps the ogre readable after DestroyNow, since its health is still checked then.
        const engine::Keep<MapObject> ogre(&Put({18, 10}));
        const Bullet& bullet = Shoot(archer, *ogre.Get(), c.over);
        // Too short for the 8 units to the ogre, so `happens` interferes while the bullet is under
        // way.
        Advance(0.2f);
        EXPECT_EQ(ogre->Health.Hp, 100) << c.when;
        c.happens(archer, *ogre.Get());
        Advance(1.5f);
        EXPECT_EQ(ogre->Health.Hp, c.left) << c.when;
        EXPECT_FALSE(bullet.Owner()->IsActive()) << c.when;
    }
}

TEST_F(BulletTest, ABulletThatHasHitIsReused) {
    auto& archer = Put<Archer>({10, 10});
    MapObject& near = Put({14, 10});
    MapObject& far = Put({10, 20});
    Bullet& first = Shoot(archer, near);
    Advance(1);
    Bullet& second = Shoot(archer, far);
    EXPECT_EQ(&first, &second);
    // A reused bullet must start at the archer again, not where it hit before.
    EXPECT_EQ(second.Position(), archer.Position());
    Advance(1.5f);
    // Still 90: the second flight must not hurt the first target again.
    EXPECT_EQ(near.Health.Hp, 90);
    EXPECT_EQ(far.Health.Hp, 90);
}

TEST_F(BulletTest, ABulletThatNeverArrivesDisappears) {
    auto& archer = Put<Archer>({10, 10});
    MapObject& runner = Put({20, 10});
    const Bullet& bullet = Shoot(archer, runner);
    // Before each of the 45 steps the runner is put 10 ahead of the bullet, so the gap never
    // closes. The bullet has to give up within these 4.5 seconds.
    for (int i = 0; i < 45; ++i) {
        runner.Owner()->SetPosition({bullet.Position().x + 10, 10});
        Advance(0.1f);
    }
    EXPECT_FALSE(bullet.Owner()->IsActive());
    EXPECT_EQ(runner.Health.Hp, 100);
}

}  // namespace
}  // namespace game
