#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/units/shots/Bullet.h"
#include "game/units/shots/IShooter.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class Archer : public MapObject, public IShooter {
public:
    void OnBulletHit(MapObject& target) override { hit += target.Owner()->name; }

    std::string hit;
};

class BulletTest : public testing::Test {
protected:
    template <class T = MapObject>
    T& Put(std::string name, engine::Vec2 place) {
        engine::Object* object = engine::NewObject(std::move(name));
        object->SetPosition(place);
        auto& one = *object->Add<T>();
        one.Map = &field.Map();
        field.stage.Frames();
        return one;
    }
    Bullet& Shoot(Archer& by, MapObject& target, std::optional<engine::Vec2> over = {}) {
        Bullet& bullet = field.Map().Bullets.Rent(*arrow->Root().Get<Bullet>(), by, by.Position());
        bullet.Shoot(by, target, over);
        return bullet;
    }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
    engine::Asset<engine::Template> arrow = engine::Assets::Get().LoadNow<engine::Template>("templates/shots/arrow");
};

TEST_F(BulletTest, HitsWhateverComesBetween) {
    const struct {
        const char* when;
        std::optional<engine::Vec2> over;
        std::function<void(Archer& archer, MapObject& target)> happens;
        std::string hit;
    } cases[] = {
        {"straight", {}, [](auto&, auto&) {}, "Ogre"},
        {"in a bow", {{14, 12}}, [](auto&, auto&) {}, "Ogre"},
        {"after a target that walks off",
         {},
         [](auto&, auto& target) { target.Owner()->SetPosition({18, 18}); },
         "Ogre"},
        {"after its archer has died", {}, [](auto& archer, auto&) { engine::DestroyNow(&archer); }, "Ogre"},
        {"the target has died: nobody", {}, [](auto&, auto& target) { engine::DestroyNow(&target); }, ""},
        {"while it is still in its bow: nobody", {{14, 12}}, [](auto&, auto& t) { engine::DestroyNow(&t); }, ""},
    };
    for (const auto& c : cases) {
        auto& archer = Put<Archer>("Archer", {10, 10});
        const engine::Keep<Archer> kept(&archer);
        MapObject& ogre = Put("Ogre", {18, 10});
        const Bullet& bullet = Shoot(archer, ogre, c.over);
        Advance(0.2f);
        EXPECT_EQ(kept->hit, "") << c.when;
        c.happens(archer, ogre);
        Advance(1.5f);
        EXPECT_EQ(kept->hit, c.hit) << c.when;
        EXPECT_FALSE(bullet.Owner()->IsActive()) << c.when;
    }
}

TEST_F(BulletTest, OneThatHasHitIsShotAgain) {
    auto& archer = Put<Archer>("Archer", {10, 10});
    MapObject& near = Put("Near", {14, 10});
    MapObject& far = Put("Far", {10, 20});
    Bullet& first = Shoot(archer, near);
    Advance(1);
    Bullet& second = Shoot(archer, far);
    EXPECT_EQ(&first, &second);
    EXPECT_EQ(second.Position(), archer.Position());
    Advance(1.5f);
    EXPECT_EQ(archer.hit, "NearFar");
}

TEST_F(BulletTest, OneThatNeverArrivesIsGoneAfterAWhile) {
    auto& archer = Put<Archer>("Archer", {10, 10});
    MapObject& runner = Put("Runner", {20, 10});
    const Bullet& bullet = Shoot(archer, runner);
    for (int i = 0; i < 45; ++i) {
        runner.Owner()->SetPosition({bullet.Position().x + 10, 10});
        Advance(0.1f);
    }
    EXPECT_FALSE(bullet.Owner()->IsActive());
    EXPECT_EQ(archer.hit, "");
}

}  // namespace
}  // namespace game
