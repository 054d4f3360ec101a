/*
 * Places gates of side 1 on a battlefield and checks when their waves come out, what falls
 * together with a gate and what a hidden gate loses. A gate gets its settings as upgradable
 * parameters stored under its spawn id, just as Waves and Creeps wrap them up. Time is then
 * advanced in steps around the moments of interest, and creeps are counted among the side's
 * spawned objects.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "game/data/castles/SpawnPointWavesData.h"
#include "game/map/DestroySpawnUnitPoint.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using engine::Seconds;

class GatesTest : public testing::Test {
protected:
    template <class T>
    T& Put(engine::Vec2 place, const std::vector<PropertyData>& values) {
        T& gate = *engine::NewObject("Gate")->Add<T>();
        Enrol(gate, place, values);
        return gate;
    }
    // The spawn id has to be set before the parameters are rewritten, because they are filed under
    // it. The gate joins the side last, when its owner, map and values are complete.
    void Enrol(MapObject& gate, engine::Vec2 place, const std::vector<PropertyData>& values) {
        gate.Owner()->SetPosition(place);
        gate.PlayerId = 1;
        gate.Map = &field.Map();
        gate.idInConfig = 401;
        // Raised before use, so the first gate gets 1000001 and no two gates of one test share
        // their parameters.
        gate.spawnId = ++lastId;
        field.Side(1).UpgradeWorker()->RewriteUpgradableParam(gate.spawnId, values);
        field.Side(1).AddToSpawnObjects(gate);
    }
    static PropertyData Waves(std::vector<Wave> waves, std::string awaitedBuilding = {}) {
        auto record = std::make_shared<SpawnPointWavesData>();
        record->awaitedBuilding = std::move(awaitedBuilding);
        record->waves = std::move(waves);
        // The waves travel in customDataRef as a shared record, not in the property's text.
        PropertyData property(UpgradableParam::Waves, "");
        property.customDataRef = record;
        return property;
    }
    static Wave Creeps(float exitTime, int count, int level = 1) {
        UnitWaveDesc creeps;
        creeps.unitModel = ObjectNameSerialize("Creep", {});
        creeps.count = count;
        creeps.level = level;
        Wave wave;
        wave.exitTime = exitTime;
        wave.units = {creeps};
        return wave;
    }
    // Creeps are filed under "FightUnit", and the one that a test spawns by hand is counted too.
    int CountCreeps() const { return field.Side(1).GetCountsObject("FightUnit"); }

    Battlefield field;
    int lastId = 1'000'000;
};

TEST_F(GatesTest, WavesMayWaitUntilATowerStands) {
    field.Spawn(1, "Creep", {90, 40});  // loads the creeps' template
    Put<SpawnUnitPoint>({30, 25}, {Waves({Creeps(2, 3)}, "ProtectBuild")});
    // Ten seconds are far more than the wave's exit time of 2, so a count that is still 1
    // afterwards shows that the clock waits for the tower. One second after the tower it is still
    // 1, and after three seconds it is 1 + 3 = 4.
    field.stage.Advance(Seconds(10));
    field.Spawn(0, "GunTower", {60, 10});
    field.stage.Advance(Seconds(1));
    EXPECT_EQ(CountCreeps(), 1);
    field.stage.Advance(Seconds(2));
    EXPECT_EQ(CountCreeps(), 4);
}

TEST_F(GatesTest, WavesComeAtTheirTimeAndGoForTheCastle) {
    MapObject& castle = field.Spawn(0, "Castle", {12, 25});
    field.Spawn(1, "Creep", {90, 40});  // loads the creeps' template
    // The exit times are 2 and 4. At 1.5 s there is just the creep spawned by hand, at 2.5 s there
    // are 1 + 3 = 4, and at 4.5 s the single creep of level 3 makes 5.
    Put<SpawnUnitPoint>({30, 25}, {Waves({Creeps(2, 3), Creeps(4, 1, 3)})});
    field.stage.Advance(Seconds(1.5f));
    EXPECT_EQ(CountCreeps(), 1);
    field.stage.Advance(Seconds(1));
    EXPECT_EQ(CountCreeps(), 4);
    field.stage.Advance(Seconds(2));
    // This stops the test on a wrong count, as the indices 1 and 4 are used below.
    ASSERT_EQ(CountCreeps(), 5);

    const auto& creeps = field.Side(1).FindListObjectsByName("FightUnit")->MapObjects;
    // The gate is 18 units from the castle, so a distance below 17 means that the creep has walked
    // towards it. Index 0 is the creep spawned by hand, and 1 is the first from the gate.
    EXPECT_LT(engine::Distance(creeps[1]->Position(), castle.Position()), 17) << "on its way";
    EXPECT_GT(creeps[4]->Health.MaxHp, creeps[0]->Health.MaxHp) << "the last one has learnt more";
}

TEST_F(GatesTest, ObjectsThatDependOnAGateFallWithIt) {
    const struct {
        const char* when;
        const char* hidden;
        bool falls;
    } cases[] = {{"destroyed", "0", true}, {"hidden, so nobody can destroy it", "1", false}};
    for (const auto& c : cases) {
        // The reference becomes null once the tower is destroyed, which is how its fall is noticed
        // below.
        const engine::Ref<MapObject> tower = &field.Spawn(1, "GunTower", {60, 25});
        // The list holds the tower's id and an entry that is no number, and the tower must be
        // found all the same.
        auto& gate = Put<DestroySpawnUnitPoint>({50, 25},
                                                {{UpgradableParam::DependPoints, std::to_string(tower->spawnId) + ",x"},
                                                 {UpgradableParam::HP, "100"},
                                                 {UpgradableParam::IsHide, c.hidden}});
        field.stage.Frames(2);
        EXPECT_EQ(gate.CanBeAttacked(), c.falls);
        engine::Destroy(gate.Owner());
        field.stage.Advance(Seconds(3));
        EXPECT_EQ(!tower, c.falls) << c.when;
    }
}

TEST_F(GatesTest, AHiddenGateCannotBeSeenOrTapped) {
    // A real template is used here, because on a bare object from Put the checks for children and
    // touch shape would prove little.
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/buildings/den");
    auto& den = *engine::Instantiate(look->Root().Get<DestroySpawnUnitPoint>());
    Enrol(den, {50, 25}, {{UpgradableParam::IsHide, "1"}});
    field.stage.Frames(3);
    EXPECT_TRUE(den.Initialized());
    EXPECT_TRUE(den.Owner()->Children().empty());
    EXPECT_FALSE(den.Owner()->Get<engine::TouchShape>());
}

}  // namespace
}  // namespace game
