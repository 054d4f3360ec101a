#include <gmock/gmock.h>

#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "engine/touch/PointerEvent.h"
#include "game/common/GameMessages.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/orders/SquadPlace.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "game/units/touch/MapObjectTouch.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using engine::Seconds;
using testing::ElementsAre;
using testing::UnorderedElementsAreArray;

class SelectionTest : public testing::Test {
protected:
    void Touch(const MapObject& object) {
        field.stage.Frames(3);  // new objects take no taps until they have joined the battle
        auto& touch = *object.Owner()->Get<MapObjectTouch>();
        engine::PointerEvent finger;
        touch.OnBodyPress(finger);
        touch.OnBodyRelease(finger);
        field.stage.Advance(Seconds(0.5f));  // two taps in quick succession would count as a double tap
    }
    std::vector<MapObject*> Squad() const {
        std::vector<MapObject*> members;
        for (const auto& unit : fighter.Squad->Units)
            members.push_back(unit.Get());
        return members;
    }

    Battlefield field;
    PlayerController& player = field.Side(0);
    FightUnit& fighter = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 30}));
    MapObject& worker = field.Spawn(0, "Worker", {20, 10});
    MapObject& tower = field.Spawn(0, "GunTower", {5, 10});
};

TEST_F(SelectionTest, ATapSelectsTheSquadAndNoOtherKindOfUnit) {
    const Selection& selection = player.Selection;
    std::vector<int> counts;
    player.Selection.onCount.Connect(&player, [&](int count) { counts.push_back(count); });
    ASSERT_GT(Squad().size(), 1u);
    const int squad = static_cast<int>(Squad().size());

    Touch(fighter);
    EXPECT_THAT(selection.SelectedUnits(), UnorderedElementsAreArray(Squad())) << "one stands for his squad";
    Touch(worker);
    EXPECT_THAT(selection.SelectedUnits(), ElementsAre(&worker));
    Touch(worker);
    EXPECT_TRUE(selection.SelectedUnits().empty());

    player.Selection.SelectAllUnit();
    EXPECT_EQ(selection.CountSelectedFightUnit(), squad);
    fighter.ForceSetHp(0);
    EXPECT_EQ(selection.CountSelectedUnit(), squad - 1) << "a dead unit is no longer selected";
    EXPECT_EQ(counts.back(), squad - 1);
    player.Selection.ResetAllSelectedUnit();
    EXPECT_EQ(counts.back(), 0);
}

TEST_F(SelectionTest, SelectedUnitsGoWhereThePlayerTaps) {
    Touch(fighter);
    player.Map().MapClick({30, 30});
    field.stage.Advance(Seconds(8));
    for (const MapObject* member : Squad())
        EXPECT_LT(engine::Distance(member->Position(), {30, 30}), 3);
    EXPECT_EQ(worker.Position().y, 10) << "the worker wasn't sent there";
}

TEST_F(SelectionTest, UnitsStaySelectedWhenAHouseIsTapped) {
    Touch(fighter);
    Touch(tower);
    EXPECT_THAT(player.Selection.SelectedUnits(), UnorderedElementsAreArray(Squad()));
    tower.OnLongPress();
    EXPECT_THAT(player.Selection.SelectedUnits(), UnorderedElementsAreArray(Squad()));
}

TEST_F(SelectionTest, SelectedUnitsAttackTheEnemyThatIsTapped) {
    field.stage.Frames(3);
    const MapObject& enemy = field.Spawn(1, "Warehouse", {20 + fighter.ViewRadius() - 0.5f, 30});
    Touch(enemy);
    EXPECT_FALSE(fighter.AttackTarget()) << "nobody was chosen";
    Touch(fighter);
    Touch(enemy);
    EXPECT_EQ(fighter.AttackTarget(), &enemy);

    field.Side(1).Member->Team = player.Member->Team;
    const MapObject& friendly = field.Spawn(1, "Warehouse", {20, 36});
    Touch(friendly);
    EXPECT_FALSE(fighter.AttackTarget()) << "they only go there";
    EXPECT_TRUE(fighter.IsMoving());
}

TEST_F(SelectionTest, ADoubleTapSelectsAllNearbyAndALongTapOneUnit) {
    const MapObject& near = field.SpawnSquad(0, "Archer", {30, 30});
    const MapObject& far = field.SpawnSquad(0, "Archer", {60, 30});
    field.stage.Frames(3);
    std::string taps;
    const auto told = engine::Broker::Get().Subscribe(MessageID::TapOnMapObject, [&](const engine::Message& message) {
        taps += dynamic_cast<const TapOnMapObjectMsg&>(message).IsDouble ? "2" : "1";
    });
    const Selection& selection = player.Selection;
    auto& touch = *fighter.Owner()->Get<MapObjectTouch>();
    engine::PointerEvent finger;
    const auto tapAfter = [&](float seconds) {
        field.stage.Advance(Seconds(seconds));
        touch.OnBodyPress(finger);
        touch.OnBodyRelease(finger);
    };
    tapAfter(1);
    tapAfter(0.45f);
    EXPECT_FALSE(selection.IsSelected(near));
    tapAfter(0.35f);
    EXPECT_TRUE(selection.IsSelected(near));
    EXPECT_FALSE(selection.IsSelected(far));
    EXPECT_FALSE(selection.IsSelected(worker));
    tapAfter(0.35f);
    EXPECT_EQ(taps, "1122");

    field.stage.Advance(Seconds(1));
    touch.OnBodyPress(finger);
    field.stage.Advance(Seconds(0.55f));
    EXPECT_THAT(selection.SelectedUnits(), ElementsAre(&fighter));
    touch.OnBodyRelease(finger);
}

TEST_F(SelectionTest, NewUnitsGoToTheSelectedSquad) {
    MapObject& far = field.Spawn(0, "Archer", {60, 30});
    field.stage.Frames(3);
    SquadPlace place;
    for (MapObject* one : {static_cast<MapObject*>(&fighter), &far}) {
        player.Selection.SelectAlone(*one);
        EXPECT_EQ(place.Find(player.Selection), one->Position());
        field.stage.Advance(Seconds(4));
    }
}

TEST_F(SelectionTest, NewUnitsFollowOnlyTheOrdersOfTheirOwnSquad) {
    auto& other = field.Spawn<FightUnit>(0, "Archer", {20, 40});
    field.stage.Frames(3);
    const auto send = [&](MapObject& unit, engine::Vec3 place) {
        player.Selection.SelectAlone(unit);
        player.Orders.MoveUnitToPoint(place, false);
    };
    send(fighter, {40, 30});
    send(other, {5, 45});
    send(worker, {5, 5});
    player.Selection.SelectAlone(fighter);
    auto& recruit = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {25, 30}));
    player.Start(SquadPlace::Join(&player, &recruit));
    field.stage.Advance(Seconds(12));
    EXPECT_TRUE(player.Selection.IsSelected(recruit));
    EXPECT_LT(engine::Distance(recruit.Position(), {40, 30}), 4);
}

TEST_F(SelectionTest, ATapOnAUnitBuildsTheChosenHouseThereAndTheUnitMoves) {
    player.AddMoney(1000);
    player.Orders.CurrSpawnUnit = &field.Find("GunTower");
    field.stage.Frames(3);
    Touch(fighter);
    EXPECT_EQ(player.Selection.CountSelectedUnit(), 0);
    EXPECT_FALSE(player.Orders.CurrSpawnUnit) << "a worker has taken the order";
    field.stage.Advance(Seconds(3));
    EXPECT_GT(engine::Distance(fighter.Position(), {20, 30}), 1);
}

}  // namespace
}  // namespace game
