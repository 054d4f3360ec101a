#include <bit>
#include <cstdint>
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/base/Random.h"
#include "engine/core/Broker.h"
#include "engine/core/Clock.h"
#include "engine/objects/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/RentPool.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/tweens/Animate.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class General;
class Soldier;

class FallMsg : public Message {
public:
    explicit FallMsg(int side) : side(side) {}
    int Id() const override { return 1; }
    const int side;
};

// A shot also hurts if its archer has died in the meantime.
class Shot : public Component {
public:
    void Describe(Archive& archive) override { archive("speed", speed); }
    Task<> Fly(Keep<Soldier> from, Ref<Soldier> to);

    float speed = 20;
    Ref<General> general;
};

class Soldier : public Component {
public:
    void Describe(Archive& archive) override {
        archive("health", health)("damage", damage)("speed", speed)("range", range)("bar", bar);
    }
    void OnCreate() override { Owner()->SetPosition(Owner()->Position() + Vec3(Random::Get().InCircle())); }
    void OnStart() override { Start(Fight()); }
    void OnUpdate() override {
        if (!enemy || !enemy->Owner()->IsActive())
            enemy = Nearest();
        if (!enemy || Distance(Owner()->Position(), enemy->Owner()->Position()) <= range)
            return;
        const Vec2 way = Direction(enemy->Owner()->Position() - Owner()->Position());
        Owner()->SetPosition(Owner()->Position() + Vec3(way * speed * Clock::Get().Delta()));
    }
    void Hurt(int amount) {
        if (health <= 0)
            return;
        health -= amount;
        Punch(bar.Get(), {0.2f, 0.2f}, 0.2f);
        if (health > 0)
            return;
        Broker::Get().Publish(FallMsg(side));
        // A fallen soldier is destroyed at once, at the end of the frame, or after half a second in which he is
        // switched off.
        const int way = Random::Get().Range(0, 3);
        if (way == 0)
            DestroyNow(Owner());
        else
            Destroy(Owner(), way == 1 ? 0 : 0.5f);
        if (way == 2)
            Owner()->SetActive(false);
    }

    int side = 0, health = 30, damage = 4;
    float speed = 3, range = 5;
    Ref<General> general;
    Ref<Object> bar;

private:
    Task<> Fight();
    Soldier* Nearest() const {
        Soldier* nearest = nullptr;
        for (Soldier* other : Scenes::Get().FindAll<Soldier>())
            if (other->side != side && other->health > 0 &&
                (!nearest || Distance(other->Owner()->Position(), Owner()->Position()) <
                                 Distance(nearest->Owner()->Position(), Owner()->Position())))
                nearest = other;
        return nearest;
    }

    Ref<Soldier> enemy;
};

class General : public Component {
public:
    void Describe(Archive& archive) override { archive("soldier", soldier)("shot", shot)("army", army); }
    void OnStart() override {
        quiver = std::make_unique<RentPool<Shot>>(shot.Get(), Owner(), 5);
        Broker::Get().Connect(this, 1, &General::OnFall);
        for (int side = 0; side < 2; ++side)
            for (int i = 0; i < army; ++i)
                Send(side);
        Start(MoveOn());
    }

    std::unique_ptr<RentPool<Shot>> quiver;

private:
    void OnFall(const FallMsg& message) { Start(Replace(message.side)); }
    Task<> Replace(int side) {
        co_await Seconds(1);
        Send(side);
    }
    Task<> MoveOn() {
        co_await Seconds(150);
        Scenes::Get().Load("field");
    }
    void Send(int side) {
        Object* recruit = Instantiate(soldier.Get(), Vec3(side ? 20.0f : 0.0f, Random::Get().Range(0.0f, 10.0f)));
        recruit->Get<Soldier>()->side = side;
        recruit->Get<Soldier>()->general = this;
    }

    Ref<Object> soldier;
    Ref<Shot> shot;
    int army = 10;
};

Task<> Soldier::Fight() {
    while (true) {
        co_await Until([this] { return enemy && Distance(Owner()->Position(), enemy->Owner()->Position()) <= range; });
        Shot* arrow = general->quiver->Rent();
        arrow->general = general;
        arrow->Start(arrow->Fly(this, enemy));
        co_await Seconds(Random::Get().Range(0.3f, 0.7f));
    }
}

Task<> Shot::Fly(Keep<Soldier> from, Ref<Soldier> to) {
    const Vec3 start = from->Owner()->Position(), end = to->Owner()->Position();
    Owner()->SetPosition(start);
    const Tween flight = Move(Owner(), end, Distance(start, end) / speed).With(Ease::Linear);
    co_await Until([&flight] { return !flight.IsRunning(); });
    if (to)
        to->Hurt(from->damage);
    general->quiver->Return(this);
}

class Field : public TempFolder {
public:
    Field() {
        Write("templates/shot.json", R"({"components": [{"type": "Shot"}]})");
        Write("templates/soldier.json", R"({"components": [{"type": "Soldier", "bar": "Bar"}],
            "children": [{"name": "Bar", "children": [{"name": "Fill"}]}]})");
        Write(
            "scenes/field.json",
            R"({"objects": [{"name": "General", "components": [{"type": "General", "soldier": "@soldier", "shot": "@shot"}]}]})");
    }
};

// Returns a number that sums up the whole battle, second by second.
std::uint64_t Play(const Field& field, std::uint32_t seed, int minutes) {
    Stage stage({.scene = "field", .seed = seed, .content = field.Path()});
    std::uint64_t digest = 0;
    int fallen = 0;
    const Subscription falls = Broker::Get().Subscribe(1, [&](const Message&) { ++fallen; });
    for (int second = 0; second < minutes * 60; ++second) {
        stage.Advance(Seconds(1));
        for (const Soldier* soldier : Scenes::Get().FindAll<Soldier>(true)) {
            const Vec3 at = soldier->Owner()->Position();
            for (const std::uint64_t value :
                 {std::uint64_t(std::bit_cast<std::uint32_t>(at.x)), std::uint64_t(std::bit_cast<std::uint32_t>(at.y)),
                  std::uint64_t(soldier->health)})
                digest = (digest ^ value) * 1099511628211u;
        }
    }
    EXPECT_GT(fallen, minutes * 30);
    EXPECT_LT(Scenes::Get().FindAll<Component>(true).size(), 60u) << "the fallen and their arrows are gone";
    return digest;
}

TEST(BattleTest, TenMinutesAreRepeatedExactly) {
    RegisterObjects();
    Classes::Get().Add<General, Shot, Soldier>();
    const Field field;
    const std::uint64_t first = Play(field, 7, 10);
    EXPECT_EQ(Play(field, 7, 10), first) << "equal seeds give equal battles, bit for bit";
    EXPECT_NE(Play(field, 8, 10), first);
}

}  // namespace
}  // namespace engine
