/*
 * Tests copying objects and components with Instantiate. Captain describes fields of many types,
 * and a copy must carry over their values while references to objects inside the copied tree are
 * turned to their counterparts. Further tests check which component is returned when hooks remove
 * others during the copying, and where the copy stands with and without a parent or a given
 * position.
 */
#include <gtest/gtest.h>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

enum class Mood { Calm, Angry };

struct Order {
    void Describe(Archive& archive) { archive("target", target)("text", text); }
    Ref<Object> target;
    std::string text;
};

class Captain : public Component {
public:
    // What is listed here is what a copy takes over; a new field that is missing from the list
    // keeps its default in copies.
    void Describe(Archive& archive) override {
        archive("gold", gold)("speed", speed)("mood", mood)("home", home)("color", color)("title", title);
        archive("orders", orders)("prices", prices)("wish", wish)("flags", flags)("notes", notes)("story", story);
        archive("bar", bar)("enemy", enemy)("self", self);
    }

    int gold = 0;
    float speed = 1;
    Mood mood = Mood::Calm;
    Vec3 home;
    Color color;
    std::string title;
    std::vector<Order> orders;
    std::map<std::string, int> prices;
    std::optional<float> wish;
    std::vector<bool> flags;
    Json notes;
    std::shared_ptr<const std::string> story;
    Ref<Captain> bar, enemy;
    Ref<Object> self;
    // Left out of Describe, so that the test can see it stay 0 in the copy though the source holds
    // 5.
    int notDescribed = 0;
};

class InstantiateTest : public testing::Test {
public:
    Stage stage;
};

TEST_F(InstantiateTest, CopiesWhatIsDescribed) {
    Object* ship = NewObject("ship");
    ship->tag = "fleet";
    ship->SetPosition({5, 6});
    Captain* captain = ship->Add<Captain>();
    Object* bar = NewObject("bar", ship);
    Captain* barkeeper = bar->Add<Captain>();
    Captain* enemy = NewObject("enemy")->Add<Captain>();
    captain->gold = 7;
    captain->speed = 0.3f;
    captain->mood = Mood::Angry;
    captain->home = {1, 2, 3};
    captain->color = {0.1f, 0.2f, 0.3f, 0.4f};
    captain->title = "Terror of the seven seas and of some lakes";
    // One target lies inside the ship and one outside, so that the copy must change the first and
    // keep the second.
    captain->orders = {{bar, "drink"}, {enemy->Owner(), "sink"}};
    captain->prices = {{"rum", 3}, {"map", 900}};
    captain->wish = 0.5f;
    captain->flags = {true, false, true};
    captain->notes = {{"debts", {1, 2}}};
    captain->story = std::make_shared<std::string>("long");
    captain->bar = barkeeper;
    captain->enemy = enemy;
    captain->self = ship;
    captain->notDescribed = 5;

    // Given a component, Instantiate copies its whole object with the children and returns the
    // counterpart of that component.
    Captain* copy = Instantiate(captain);
    Object* copiedShip = copy->Owner();
    EXPECT_EQ(copiedShip->name, "ship");
    EXPECT_EQ(copiedShip->tag, "fleet");
    EXPECT_EQ(copiedShip->Position(), Vec3(5, 6));
    EXPECT_EQ(copy->gold, 7);
    EXPECT_EQ(copy->speed, 0.3f);
    EXPECT_EQ(copy->mood, Mood::Angry);
    EXPECT_EQ(copy->home, Vec3(1, 2, 3));
    EXPECT_EQ(copy->color, captain->color);
    EXPECT_EQ(copy->title, captain->title);
    EXPECT_EQ(copy->prices, captain->prices);
    EXPECT_EQ(copy->wish, captain->wish);
    EXPECT_EQ(copy->flags, captain->flags);
    EXPECT_EQ(copy->notes, captain->notes);
    // Compares pointers, not text: source and copy share the same string.
    EXPECT_EQ(copy->story, captain->story);
    EXPECT_EQ(copy->notDescribed, 0);
    EXPECT_EQ(copy->self, copiedShip) << "references inside the source point into the copy";
    EXPECT_EQ(copy->bar, copiedShip->Child("bar")->Get<Captain>());
    ASSERT_EQ(copy->orders.size(), 2u);
    EXPECT_EQ(copy->orders[0].target, copiedShip->Child("bar"));
    EXPECT_EQ(copy->orders[1].target, enemy->Owner()) << "others stay";
    EXPECT_EQ(copy->enemy, enemy);
}

class Stowaway : public Component {
public:
    // Removes itself as soon as its object becomes active, and so shifts the components that come
    // after it.
    void OnCreate() override { DestroyNow(this); }
};

TEST_F(InstantiateTest, ReturnsTheCopiedComponentEvenIfHooksRemoveOthers) {
    // The inactive dock keeps the source's Stowaway from being created, so it is still there to be
    // copied. The copy has no parent and is active at once: its Stowaway goes during Instantiate,
    // and the Captain moves from second to first place. Looking it up by its old index afterwards
    // would fail.
    Object* ship = NewObject("ship", NewObject("dock", nullptr, false));
    ship->Add<Stowaway>();
    Captain* captain = ship->Add<Captain>();
    Captain* copy = Instantiate(captain);
    ASSERT_NE(copy, nullptr);
    EXPECT_EQ(copy->Owner()->Components(), std::vector<Component*>{copy});
}

TEST_F(InstantiateTest, PutsTheCopyAtTheRequestedPlace) {
    Object* harbour = NewObject("harbour");
    harbour->SetPosition({100, 0});
    Object* ship = NewObject("ship", harbour);
    ship->SetLocalPosition({5, 6});
    ship->SetTurn(45);
    NewObject("sunk", ship);
    // Still among the children until the frame ends, but already marked as ending.
    Destroy(ship->Child("sunk"));

    EXPECT_EQ(Instantiate(ship)->Position(), Vec3(105, 6)) << "without a parent it stands where the source stands";
    EXPECT_EQ(Instantiate(ship)->Parent(), nullptr);
    EXPECT_TRUE(Instantiate(ship)->Children().empty()) << "a child that is being destroyed isn't copied";
    // With a parent and no position, the local place is kept instead of the one in the world.
    EXPECT_EQ(Instantiate(ship, harbour)->LocalPosition(), Vec3(5, 6));
    Object* placed = Instantiate(ship, Vec3(1, 2, 3), harbour);
    EXPECT_EQ(placed->Position(), Vec3(1, 2, 3));
    // A given position replaces the source's place, and its turn of 45 isn't taken over either.
    EXPECT_EQ(placed->Turn(), 0);
    // A null source gives null. The cast gives the null a type by which the overload can be
    // chosen.
    EXPECT_EQ(Instantiate(static_cast<Object*>(nullptr)), nullptr);
}

}  // namespace
}  // namespace engine
