/*
 * Plays short battles between two sides to check how goals, written as strings such as
 * "time_left:2", decide them. A Siege sets up the field, the castles and an enemy fighter, and
 * then starts the checking of goals. The tests change the field, let game time pass, and read
 * either the result or the titles on the screen. Side 0 is the one whose victory counts as won.
 */
#include <functional>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/battle/GameOverController.h"
#include "game/players/targets/IEndTarget.h"
#include "game/players/targets/TargetsController.h"
#include "game/start/LoaderController.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// Its kind is the name of the engine object that carries it, so this one class can stand for a
// castle, a mine or a tower, depending on the string given to Put().
class Dummy : public MapObject {
public:
    std::string_view KindName() const override { return Owner()->name; }
};

// Construction runs in a fixed order: the field with its goals, then the castles and the fighter
// through the member initializers, and last the constructor's body. So the objects already stand
// on the field when the goals are set up.
class Siege {
public:
    explicit Siege(std::vector<std::string> goals) : field(2, {}, About(std::move(goals))) {
        engine::NewObject("Loaders")->Add<LoaderController>();
        targets = engine::NewObject("Targets", engine::NewObject("Screen"));
        TargetsController::Get().InitializeTargetsForBattle(*targets);
        TargetsController::Get().BeginCheckTargets();
    }

    // With 100 health points, damage reads as a percentage: 51 points leave the castle at 49%,
    // just below a limit of 0.5.
    MapObject& Put(int side, const char* kind) {
        Dummy& object = *engine::NewObject(kind)->Add<Dummy>();
        object.PlayerId = side;
        object.Health.Hp = object.Health.MaxHp = 100;
        field.Side(side).AddToSpawnObjects(object);
        return object;
    }
    void Wait(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }
    // Joins the titles in the order of the rows, each followed by a semicolon. Hidden rows and
    // rows without a title are left out.
    std::string Shown() const {
        std::string shown;
        for (const engine::Object* row : targets->Children())
            if (row->IsActiveSelf() && row->Child("Title"))
                shown += row->Child("Title")->Get<engine::Text>()->text + ";";
        return shown;
    }
    // The running battle is asked about first, because the final state tells something only after
    // the end. Any state other than Win then counts as lost.
    std::string Result() const {
        if (BattleManager::IsRunning())
            return "fights on";
        return GameOverController::Get().State() == GameOverState::Win ? "won" : "lost";
    }

    Battlefield field;
    // These must stay below the field, since Put() adds to it and members are initialized in the
    // order of their declaration.
    MapObject &ownCastle = Put(0, "Castle"), &castle = Put(1, "Castle"), &fighter = Put(1, "FightUnit");
    engine::Object* targets;

private:
    // It is static because it runs while the field is still being constructed, before there is a
    // complete Siege to call it on.
    static BattleDefinition About(std::vector<std::string> goals) {
        BattleDefinition definition;
        definition.CastleConfig.EndTarget = std::move(goals);
        return definition;
    }
};

TEST(TargetsControllerTest, GoalsDecideTheBattle) {
    const auto nothing = [](Siege&) {};
    const auto castleFalls = [](Siege& siege) { siege.castle.DecrementHp(100, false); };
    const auto fighterFalls = [](Siege& siege) { siege.fighter.DecrementHp(100, false); };
    const auto bothCollect = [](Siege& siege) {
        siege.Wait(1.1f);  // gold that was brought home before the goal began doesn't count
        // Both sides get the same 50, so one action serves two cases: the goal that names the
        // castle or gold is expected to be lost, and plain collect_gold:50 to be won.
        siege.field.Side(0).PlayerCraftGold = siege.field.Side(1).PlayerCraftGold = 50;
    };
    const auto callsBoth = [](Siege& siege) {
        siege.Wait(1.1f);  // units that were bought before the goal began don't count
        siege.field.SpawnSquad(0, "Archer", {10, 10});
        siege.field.SpawnSquad(0, "Fighter", {20, 10});
    };
    // The seconds are counted from the end of play, so a wait inside play comes on top of them.
    // Many cases stand on either side of a limit: after 3.5 seconds time_left:2 is won, while
    // time_left:4 still goes on.
    const struct {
        const char* when;
        std::vector<std::string> goals;
        std::function<void(Siege&)> play;
        float seconds;
        const char* result;
    } cases[] = {
        {"there is nothing to do", {}, nothing, 2.5f, "won"},
        {"the castle falls", {"destroy_enemy_castle"}, castleFalls, 2.5f, "won"},
        {"only a fighter falls", {"destroy_enemy_castle"}, fighterFalls, 5, "fights on"},
        {"he held out", {"time_left:2"}, nothing, 3.5f, "won"},
        {"he must hold out longer", {"time_left:4"}, nothing, 3.5f, "fights on"},
        {"all fighters fall", {"destroy_all_enemies"}, fighterFalls, 4, "won"},
        {"all fall in time", {"destroy_all_squad_for_time:4"}, fighterFalls, 4, "won"},
        {"the last one falls in the last second",
         {"destroy_all_enemies_for_time:4"},
         [&](Siege& siege) {
             // The fighter falls at 3.5 seconds, half a second before the limit of 4. The 1.5
             // seconds that follow carry the battle to 5, so the victory must also outlast the end
             // of the time.
             siege.Wait(3.5f);
             fighterFalls(siege);
         },
         1.5f,
         "won"},
        {"all fall too late", {"destroy_all_enemies_for_time:1"}, fighterFalls, 1.5f, "lost"},
        {"some are left when the time is up", {"destroy_all_enemies_for_time:3"}, nothing, 3.5f, "lost"},
        {"there are no buildings", {"destroy_all_buildings"}, nothing, 2.5f, "won"},
        {"both collected enough", {"destroy_enemy_castle_or_collect_gold:50"}, bothCollect, 1, "lost"},
        {"the gold was collected", {"collect_gold:50"}, bothCollect, 2.5f, "won"},
        {"only a mine stands", {"warehouse_and_cave"}, [](Siege& siege) { siege.Put(0, "Cave"); }, 2.5f, "fights on"},
        {"a mine and a warehouse stand",
         {"warehouse_and_cave"},
         [](Siege& siege) {
             siege.Put(0, "Cave");
             siege.Put(0, "Warehouse");
         },
         2.5f,
         "won"},
        {"archers and swordsmen have come", {"spawn_melee_and_archer:1:1"}, callsBoth, 2.5f, "won"},
        {"archers have come, and he wanted mages", {"spawn_squad:SquadWizard:1"}, callsBoth, 2.5f, "fights on"},
        {"two squads of any kind have come", {"spawn_squad:Any:2"}, callsBoth, 2.5f, "won"},
        {"an archer has come", {"build:111:1"}, callsBoth, 2.5f, "won"},
        {"he has built another tower",
         {"build:201:1"},
         [](Siege& siege) { siege.Put(0, "ProtectBuild"); },
         2.5f,
         "won"},
        {"the castle is as young as ever", {"upgrade_age:1"}, nothing, 2.5f, "fights on"},
        {"the castle has grown",
         {"upgrade_age:1"},
         [](Siege& siege) { siege.field.Side(0).Ages.UpgradeCastle([](auto, auto) { return true; }, {}); },
         13,
         "won"},
        {"the castle falls before that", {"destroy_enemy_castle_or_collect_gold:50"}, castleFalls, 2.5f, "won"},
        {"the own castle is hurt too much",
         {"destroy_enemy_castle", "hp_castle:0.5"},
         [](Siege& siege) { siege.ownCastle.DecrementHp(51, false); },
         1.5f,
         "lost"},
        {"the own castle is hurt a little",
         {"hp_castle:0.5", "destroy_enemy_castle"},
         [](Siege& siege) {
             // 49 points leave 51 of 100, still above the half that is demanded. The condition is
             // listed first here, yet it must not hold up the goal behind it.
             siege.ownCastle.DecrementHp(49, false);
             siege.castle.DecrementHp(100, false);
         },
         2.5f,
         "won"},
        {"a goal in the middle is reached before its turn",
         {"time_left:1", "destroy_all_enemies", "time_left:1"},
         fighterFalls,
         6,
         "won"},
        {"the castle falls before the tower is built",
         {"warehouse_and_cave", "build:201:1", "destroy_enemy_castle"},
         castleFalls,
         3.5f,
         "won"},
        {"the castle stands, and no tower", {"build:201:1", "destroy_enemy_castle"}, fighterFalls, 5, "fights on"},
    };
    // Each case gets a fresh Siege that is gone before the next one begins, so no gold, units or
    // goals carry over.
    for (const auto& c : cases) {
        Siege siege(c.goals);
        c.play(siege);
        siege.Wait(c.seconds);
        EXPECT_EQ(siege.Result(), c.result) << c.when;
    }
}

TEST(TargetsControllerTest, ShowsOneGoalAfterTheOtherAndTheConditionsAllTheTime) {
    Siege siege({"time_left:1", "hp_castle:0.3", "destroy_enemy_castle"});
    std::string reached;
    // Gathers the names in the order in which the goals are reached. The last check expects no
    // hp_castle among them: a condition that is merely kept is not announced.
    const engine::Subscription news = TargetsController::Get().OnTargetComplete.Subscribe(
        [&](const TargetAndName& target) { reached += target.Name + ";"; });
    EXPECT_EQ(siege.Shown(), "Hold out for 00:00:01;Keep castle health above 30%;");
    // The goal of one second is over by now, but its successor isn't shown yet; that one is looked
    // for 1.4 seconds later.
    siege.Wait(1.5f);
    EXPECT_EQ(siege.Shown(), "Keep castle health above 30%;") << "the first one slides out";
    siege.Wait(1.4f);
    EXPECT_EQ(siege.Shown(), "Keep castle health above 30%;Destroy the enemy castle;");
    EXPECT_EQ(siege.Result(), "fights on");
    siege.castle.DecrementHp(100, false);
    siege.Wait(1.4f);
    EXPECT_EQ(siege.Result(), "won");
    EXPECT_EQ(reached, "time_left;destroy_enemy_castle;");
}

// The goals are an unknown name, a missing number, a word instead of a number, and a target number
// that is refused too. The error must come from the constructor, before any time has passed.
TEST(TargetsControllerTest, RefusesGoalsThatItCannotSetUp) {
    for (const char* goal : {"conquer_the_moon", "time_left", "time_left:soon", "destroy_target:123456"})
        EXPECT_THROW(Siege({goal}), engine::Error) << goal;
}

}  // namespace
}  // namespace game
