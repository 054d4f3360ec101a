/*
 * Plays the lessons as a newcomer who obeys the arrow, hesitates, taps astray, skips or has his
 * game killed, and checks that he still gets through. The tests steer by the game's global state:
 * BattleManager tells whether a battle runs, TutorialProcessor which lesson and step is on, and
 * the game's clock stands still while the guide speaks or asks. Some tests let the Newcomer play
 * and watch him through eachFrame; others write Saves and restart the stage to begin in the middle
 * of the tutorial. Restart replaces the app, so a Finger is made after it.
 */
#include <algorithm>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

#include "app/Classes.h"
#include "engine/base/Error.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"
#include "engine/data/JsonArchive.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/Screen.h"
#include "engine/widgets/Button.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "game/ai/FsmAgent.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/Member.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/chests/MenuChests.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/DefaultSlotsGenerator.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/tutorial/ShowsTheWay.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialGuySkipButton.h"
#include "game/tutorial/TutorialPlace.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/ui/battle/orders/ButtonSelectAllUnit.h"
#include "game/ui/battle/panel/SpawnPanel.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/MainScreenChest.h"
#include "game/ui/meta/houses/TownHall.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "services/Backend.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/game/tutorial/Newcomer.h"

namespace game {
namespace {

// Begins at the start scene with a fixed seed, so that a run can be repeated. The stage's setup
// turns the lessons on, also after a Restart.
class LessonsTest : public testing::Test {
protected:
    void ComeHomeFromTheFirst() {  // the player has won the first battle, and is in the menu with its chest
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        // Writes the victory into the save instead of playing the battle to its end. It must be
        // stored before Restart, as the new game learns of it from there.
        Saves::Get().PutInt("tutorial_arena_number", 1);
        EXPECT_TRUE(MenuChests::Add(1));
        Saves::Get().Save();
        stage.Frames();
        stage.Restart();
        framework::StartedGame::WaitForMenu(stage);
    }

    static void SetUpTestSuite() { app::RegisterClasses(); }

    static bool HasWon() { return TutorialProcessor::BattlesCompleted() > 0; }
    // True once the whole tutorial is behind the player. TutorialCompleted alone is not enough,
    // since the last lesson can still be showing the way then. IsNull comes first, because Get()
    // is used right after it.
    static bool IsFree() {
        return !TutorialProcessor::IsNull() && TutorialProcessor::TutorialCompleted() &&
               !TutorialProcessor::Get()->IsPlayTutor() && !engine::Clock::Get().StandsStill();
    }

    // Reads a lesson from JSON and starts it at once. Ten frames let its quick steps take effect,
    // so a lesson whose effects are to be examined should end in a long step such as WaitTimeStep;
    // otherwise it may be over already.
    void Play(const engine::Json& steps) {
        auto lesson = std::make_shared<TutorialData>();
        const engine::Json data{{"triggerId", "own"}, {"tutorialType", "Game"}, {"steps", steps}};
        engine::JsonReader(data, "a lesson").Any(*lesson);
        TutorialProcessor::Get()->PlayTutor(lesson);
        stage.Frames(10);
    }

    engine::Stage stage{{.scene = "Start", .seed = 3, .step = Newcomer::step}, [] { Lessons::Get().areOn = true; }};
    Newcomer player{stage};
};

TEST_F(LessonsTest, AFirstBattleThatCannotBeginCanBeTriedAgain) {
    ASSERT_TRUE(stage.Until([] { return P::Get().castlesConfig != nullptr; }));
    // The config is const for the game, and the cast lets the test give the first battle a wrong
    // map before it loads. The right one has to be back before the tap on Yes, as the second
    // attempt reads the same entry.
    auto& map = const_cast<MetaCastle&>(P::Get().castlesConfig->Tutorials.front()).MapId;
    const auto right = std::exchange(map, 77);
    ASSERT_TRUE(stage.Until([] { return BattleManager::BattleState() == BattleState::Ended; }));
    stage.Advance(engine::Seconds(3));
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
    map = right;
    engine::Finger(*stage.app).Tap("Error/Panel/Buttons/Yes");
    EXPECT_TRUE(stage.Until(BattleManager::IsRunning));
}

TEST_F(LessonsTest, ALessonInABattleUnlocksEverythingAtItsEnd) {
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    stage.Advance(engine::Seconds(1));
    const engine::Object& camera = *engine::Camera::Main()->Owner();
    const engine::Vec3 middle = camera.Position();
    // Draws the finger 100 pixels to the left, with a frame after each move so that the camera can
    // follow, and tells whether the camera went to the right. A blocked drag leaves x as it was
    // and gives false.
    const auto drag = [&](engine::Vec2 from) {
        const engine::Vec3 before = camera.Position();
        engine::Finger finger(*stage.app);
        finger.Press(from);
        for (const float way : {0, 50, 100}) {
            finger.Move(from - engine::Vec2{way, 0});
            stage.Frames();
        }
        finger.Release();
        stage.Frames(2);
        return camera.Position().x > before.x;
    };
    const auto& screen = engine::Screen::Get();
    // The strip that stays open for the finger is 8 wide and 1 high around the camera's middle: if
    // that is (10, 5), it reaches from 6 to 14 and from 4.5 to 5.5. The middle of the screen lies
    // in it, a point 90 pixels off lies beyond its edge.
    const engine::Vec2 inside = engine::Vec2(screen.width, screen.height) * 0.5f,
                       outside = inside - engine::Vec2{0, 90};
    // FindObjectByNameStep gives the button the id "castle", by which BlinkObject then asks for
    // it, so their order matters. The long wait at the end keeps the lesson and its locks in force
    // during the checks.
    Play({{{"step", "BlockBuild"}, {"is_block", true}},
          {{"step", "BlockAttackBySelect"}, {"is_block", true}},
          {{"step", "BlockMoveUnitWhenTapWithBuild"}, {"is_block", true}},
          {{"step", "PauseFsmAgents"}, {"is_pause", true}},
          {{"step", "FindObjectByNameStep"}, {"name", "Categories/Castle"}, {"id_object", "castle"}},
          {{"step", "BlinkObject"}, {"name", "castle"}, {"is_blink", true}},
          {{"step", "BlockMapInputInArea"},
           {"is_block", true},
           {"pos_area_map_input", {middle.x - 4, middle.y - 0.5}},
           {"size_area", {8, 1}}},
          {{"step", "WaitTimeStep"}, {"time", 60}}});
    const Orders& orders = BattleManager::ThisPlayerController()->Orders;
    const auto minds = engine::Scenes::Get().FindAll<FsmAgent>();
    const auto paused = [&] {
        return std::ranges::count_if(minds, [](const FsmAgent* mind) -> bool { return mind->IsPause; });
    };
    ASSERT_FALSE(minds.empty());
    EXPECT_TRUE(orders.IsLockBuild && orders.IsLockAttackBySelect && orders.IsBlockUnitMoveWhenBuildOnHim);
    EXPECT_EQ(paused(), std::ssize(minds));
    // Outside goes first: a blocked drag leaves the view alone, while the drag inside moves the
    // camera, and the strip would then no longer lie in the middle of the screen.
    EXPECT_FALSE(drag(outside));
    EXPECT_TRUE(drag(inside));
    const engine::Object& button = *engine::Scenes::Get().FindObject("Categories/Castle");
    EXPECT_GT(button.LocalScale().x, 1);

    // Cuts the lesson off during its wait. No step of the lesson takes the locks back, so stopping
    // it has to.
    TutorialProcessor::Get()->StopTutorial();
    EXPECT_FALSE(orders.IsLockBuild || orders.IsLockAttackBySelect || orders.IsBlockUnitMoveWhenBuildOnHim);
    EXPECT_EQ(paused(), 0);
    EXPECT_TRUE(drag(outside));
    EXPECT_EQ(button.LocalScale().x, 1);
}

TEST_F(LessonsTest, AnExperiencedPlayerCanSkipToHisCastle) {
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    const engine::Json question = {{{"step", "QuestionSkipTutorStep"}, {"is_show", true}},
                                   {{"step", "WaitTimeStep"}, {"time", 60}}};
    const auto answer = [this](const char* button) {
        stage.Advance(engine::Seconds(0.5f));
        engine::Finger(*stage.app).Tap(button);
        stage.Advance(engine::Seconds(0.5f));
    };
    Play(question);
    answer("TutorialQuestion/Panel/Buttons/Learn");
    EXPECT_THROW(engine::Finger(*stage.app).Find("TutorialQuestion/Panel/Buttons/Learn"), engine::Error);
    EXPECT_TRUE(TutorialProcessor::Get()->IsPlayTutor());
    Play(question);
    answer("TutorialQuestion/Panel/Buttons/Skip");
    EXPECT_TRUE(stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) && IsFree(); }));
}

TEST_F(LessonsTest, APlayerWhoFollowsTheArrowWinsSoonWithoutLosses) {
    std::size_t men = 0, most = 0;
    // The count begins anew in each frame of a battle, so after the victory men still holds the
    // number from the battle's last frame. If that equals the highest number seen, the army ended
    // complete: 4, 6, 8 passes, but 4, 8, 7 does not.
    player.eachFrame = [&] {
        if (BattleManager::IsRunning()) {
            men = 0;
            for (const auto& squad : BattleManager::ThisPlayerController()->Squads())
                men += squad->Units.size();
            most = std::max(most, men);
        }
        return false;
    };
    EXPECT_TRUE(player.Play(HasWon, engine::Seconds(180)));
    EXPECT_GE(men, 6u);
    EXPECT_EQ(men, most) << "when the last enemy fell";
    EXPECT_LE(player.longestIdle, 10) << "there is always something to do";
}

// The arrow lets the player attack as soon as he has enough squads, however long he takes to call them. So the
// enemy must not grow stronger while he hesitates.
TEST_F(LessonsTest, ASlowPlayerWhoFollowsTheArrowLosesNoArmy) {
    player.pace = 7;
    int squads = 0, lost = 0;
    // Counts the frames in which squads became fewer, so two squads lost in one frame count once.
    // The end of a battle is no loss: now falls to 0, but IsRunning is false then, and the next
    // battle is compared with 0.
    player.eachFrame = [&] {
        const int now = BattleManager::IsRunning() ? BattleManager::ThisPlayerController()->CountSquads() : 0;
        lost += BattleManager::IsRunning() && now < squads;
        squads = now;
        return false;
    };
    EXPECT_TRUE(player.Play([] { return TutorialProcessor::BattlesCompleted() > 2; }, engine::Seconds(1800)));
    EXPECT_LE(lost, 1) << "squads in three battles";
}

TEST_F(LessonsTest, TheViewShowsTheEnemysCastleFall) {
    int seen = 0, hidden = 0;  // the frames in which a badly damaged castle is in view, or out of view
    player.eachFrame = [&] {
        if (!BattleManager::IsRunning())
            return false;
        // FirstCastle may give null, so the pointer is tested before the health. Below 400 points,
        // a castle adds to either seen or hidden in each frame. The test also needs seen above 0,
        // or a run without such a frame would pass.
        for (const Member* enemy : BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false))
            if (const MapObject* castle = enemy->PlayerController->FirstCastle(); castle && castle->Health.Hp < 400)
                ++(engine::Camera::Main()->Sees().Contains(castle->Position()) ? seen : hidden);
        return false;
    };
    EXPECT_TRUE(player.Play([] { return TutorialProcessor::BattlesCompleted() > 1; }, engine::Seconds(600)));
    EXPECT_GT(seen, 0);
    EXPECT_EQ(hidden, 0);
}

TEST_F(LessonsTest, TheArrowRestsWhileTheGuideSpeaksOrALargeArmyAttacks) {
    int speeches = 0;
    // In seconds of game time: how long a large army has attacked, how long the arrow pointed at something meanwhile,
    // and when the last frame was.
    double attack = 0, pointed = 0, last = 0;
    player.eachFrame = [&] {
        const auto* way = engine::Scenes::Get().Find<ShowsTheWay>();
        if (!BattleManager::IsRunning() || !way)
            return false;
        // Renewed before the returns below. If last were renewed just in the frames of an attack,
        // the first frame of the next attack would count the whole pause between them as fighting.
        const double now = engine::Clock::Get().Time(), step = now - std::exchange(last, now);
        // Here the clock stands still for the guide, and the arrow must have no target. speeches
        // counts such frames and proves at the end that the case came up.
        if (engine::Clock::Get().StandsStill()) {
            ++speeches;
            EXPECT_FALSE(way->Target());
            return false;
        }
        const auto isAttacking = [](const auto& squad) {
            return !squad->Units.empty() && squad->Units.front() && squad->Units.front()->AttackTarget();
        };
        const auto& squads = BattleManager::ThisPlayerController()->Squads();
        // The size is asked for too, because all_of is true for an empty army. The first man
        // speaks for his squad, and a squad without men counts as not attacking.
        if (squads.size() < 4 || !std::ranges::all_of(squads, isAttacking))
            return false;
        attack += step;
        pointed += way->Target() ? step : 0;
        return false;
    };
    EXPECT_TRUE(player.Play([] { return TutorialProcessor::BattlesCompleted() > 1; }, engine::Seconds(600)));
    EXPECT_GT(speeches, 0);
    EXPECT_GT(attack, 5);
    EXPECT_LT(pointed, attack * 0.1);
}

TEST_F(LessonsTest, TheArrowDoesNotCoverTheGold) {
    const auto hasMine = [] {
        return TutorialProcessor::BattlesCompleted() == 1 && BattleManager::IsRunning() &&
               BattleManager::ThisPlayerController()->Shop.Preparations().size() > 0;
    };
    bool isAstray = false;
    player.eachFrame = [&] {
        if (TutorialProcessor::BattlesCompleted() != 1 || !BattleManager::IsRunning() || hasMine())
            return false;
        const auto places = engine::Scenes::Get().FindAll<TutorialPlace>();
        if (places.empty())
            return false;
        // exchange returns the old value, so the player goes astray once, in the first frame that
        // has a TutorialPlace, and later frames skip the tap.
        if (!std::exchange(isAstray, true))
            // Opens the units' tab, where the player can't buy a mine.
            engine::Finger(*stage.app).Tap("Categories/Units");
        const auto corners = engine::UiRect::Of(*places.front()->Owner())->Corners();
        const engine::Box arrow = engine::Around({corners[0], {}}, {corners[2], {}});
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("Purse/Amount") || widget.path.ends_with("Gold/Text"))
                EXPECT_FALSE(arrow.Touches(widget.pixels)) << widget.path;
        return false;
    };
    EXPECT_TRUE(player.Play(hasMine, engine::Seconds(300)));
}

TEST_F(LessonsTest, TheArrowLeadsToANewWorkerAfterTheLastOneDied) {
    bool isRaided = false;
    // Since when the arrow has pointed to the button "All", which would deselect the player's fighters.
    double luredSince = 0;
    player.eachFrame = [&] {
        const auto places = engine::Scenes::Get().FindAll<TutorialPlace>();
        const bool isLured = BattleManager::IsRunning() && std::ranges::any_of(places, [](const TutorialPlace* place) {
                                 return place->target && place->target->Get<ButtonSelectAllUnit>() &&
                                        BattleManager::ThisPlayerController()->Selection.CountSelectedFightUnit() > 0;
                             });
        const double now = engine::Clock::Get().Time();
        // Follows the clock while nothing lures the player, and stops when the arrow points at the
        // button, so the difference is the length of the lure. If it stops at 12.0, the check
        // passes at 12.3 and fails at 12.4.
        luredSince = isLured ? luredSince : now;
        EXPECT_LT(now - luredSince, 0.35);
        if (isRaided || !BattleManager::IsRunning() || TutorialProcessor::BattlesCompleted() < 2)
            return false;
        const PlayerController& own = *BattleManager::ThisPlayerController();
        isRaided = own.GetCountsObject("Warehouse") > 0;  // the lesson about the tower comes next
        // Asks for the count anew after each death. The loop ends only if ForceSetHp(0) takes the
        // worker out of that count at once.
        while (isRaided && own.GetCountsObject("Worker") > 0)
            own.FindListObjectsByName("Worker")->FirstMapObject()->ForceSetHp(0);
        // Runs in the third battle up to the frame of the raid, and not later because of the
        // return above. So longestIdle at the end tells how long he was idle after the raid.
        player.longestIdle = 0;
        return false;
    };
    EXPECT_TRUE(player.Play([] { return TutorialProcessor::BattlesCompleted() > 2; }, engine::Seconds(900)));
    EXPECT_TRUE(isRaided);
    EXPECT_LE(player.longestIdle, 90) << "he is not left alone until his castle falls";
}

// Meanwhile the phone rings, and its screen and language change.
TEST_F(LessonsTest, APlayerWhoMostlyTapsElsewhereCanFinishTheTutorial) {
    // Between the lessons he has to win battles, so he touches other things only during lessons.
    player.eachFrame = [this] {
        const bool isTaught = !TutorialProcessor::IsNull() && TutorialProcessor::Get()->IsPlayTutor();
        player.rashness = isTaught ? 0.8f : 0;
        player.unrest = isTaught ? 0.1f : 0;
        return false;
    };
    EXPECT_TRUE(player.Play(IsFree, engine::Seconds(3600)));
}

// The player follows the arrow and finishes all lessons, although the game is killed once in each step that lasts
// longer than a frame. During a battle, which then begins anew, the game is killed only in the lesson's last two steps.
TEST_F(LessonsTest, TheTutorialContinuesIfTheGameIsKilledAtEachStep) {
    std::pair<std::string, int> last;
    std::set<std::pair<std::string, int>> seen;
    // Kills the game in the second frame of a step, since in the first one now still differs from
    // last. With "meta_3" at step 4, the first frame stores the pair, and the second adds it to
    // seen and restarts. When the step comes again, the insert fails and the player goes on.
    player.eachFrame = [&] {
        if (TutorialProcessor::IsNull() || !TutorialProcessor::Get()->IsPlayTutor())
            return false;
        const TutorialData& lesson = *TutorialProcessor::Get()->CurrentPlayData();
        const std::pair now(lesson.triggerId, lesson.CurrentIndexStep());
        // Indices count from 0, so of 10 steps those with index 8 and 9 are late: 8 + 2 reaches
        // 10.
        const bool isLate = now.second + 2 >= std::ssize(lesson.steps);
        // The exchange has to stay first, as it must run in each frame of a lesson to keep last up
        // to date. The insert has to stay last: it marks the step as interrupted, which is true
        // only if the restart follows.
        if (std::exchange(last, now) != now || (lesson.tutorialType == TutorialType::Game && !isLate) ||
            !seen.insert(now).second)
            return false;
        stage.Restart();
        return true;
    };
    EXPECT_TRUE(player.Play(IsFree, engine::Seconds(3600)));
    EXPECT_GT(seen.size(), 20);
}

TEST_F(LessonsTest, TheCastleIsReadyAfterSkippingTheTutorial) {
    // A saved deck with 101 in third place. Skipping has to bring 101 to the front without leaving
    // a second one, which the checks of the deck below look for.
    Saves::Get().PutArray("slots_units0", {-1, -1, 101, -1});
    stage.Until(BattleManager::IsRunning);
    stage.Advance(engine::Seconds(2));
    engine::Finger finger(*stage.app);
    // Ends the guide's speech, so that the clock runs. Otherwise the checks below could not show
    // that it is the question that stops the clock and the answer No that starts it again.
    finger.Tap("TutorialGuide");
    ASSERT_TRUE(stage.Until([] { return !engine::Clock::Get().StandsStill(); }));
    finger.Tap("TutorialSkip/Skip");
    EXPECT_TRUE(engine::Clock::Get().StandsStill()) << "no battle goes on behind the question";
    stage.Advance(engine::Seconds(0.5f));
    finger.Tap("TutorialSkip/Alert/Panel/Buttons/No");
    EXPECT_FALSE(engine::Clock::Get().StandsStill());
    finger.Tap("TutorialSkip/Skip");
    stage.Advance(engine::Seconds(0.5f));
    finger.Tap("TutorialSkip/Alert/Panel/Buttons/Yes");
    ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }));
    stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(IsFree());
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 0);
    EXPECT_EQ(TownHall().Level(TownHall::Strengths.front()), 2);
    const InfoUpgrade& lesson = *MainGameData::Get().FindUnitOrBuildingModelById(101)->GetUpgrade();
    EXPECT_EQ(P::Get().MenuUpgradeWorker->GetStateUpgrade(lesson).level, 1);
    const std::vector<int> deck = DefaultSlotsGenerator(CategorySpawnObject::Units).GetSlots();
    EXPECT_EQ(deck.front(), 101);
    EXPECT_EQ(std::ranges::count(deck, 101), 1);
    finger.Tap("Menu/Fight");
    stage.Advance(engine::Seconds(1));
    EXPECT_NO_THROW(finger.Find("Register/Settings/Panel/Name/Field"))
        << "no lesson's battle: others want to know who he is";
}

// A player who comes through a friend's link begins with the lessons, which spend his gold.
TEST_F(LessonsTest, AGiftWaitsForTheEndOfTheTutorial) {
    dynamic_cast<services::Backend&>(services::Local("backend")).codes["GEMS"] = {
        {"rts_reward", {{"add", {{"gold", 500}}}}}};
    dynamic_cast<services::Backend&>(services::Local("backend")).codes["MORE"] = {
        {"rts_reward", {{"add", {{"crystal", 5}}}}}};
    engine::PhoneScript().Next("device/link", "castles://open?code=GEMS", 0);
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    // The gift from the link still waits here and has to survive the restart. Six seconds into the
    // new battle, the player must still have no gold.
    stage.Restart();
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    stage.Advance(engine::Seconds(6));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 0);
    framework::QNGC::Feature<framework::ZELKFeature>()->RequestCode("MORE", {}, {});
    engine::Finger finger(*stage.app);
    finger.Tap("TutorialGuide");
    stage.Advance(engine::Seconds(1));
    finger.Tap("TutorialSkip/Skip");
    stage.Advance(engine::Seconds(0.5f));
    finger.Tap("TutorialSkip/Alert/Panel/Buttons/Yes");
    ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }));
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 500);
    EXPECT_EQ(CrystalController::Get().DirectValue(), 5);
    std::string told;
    // The two gifts come in two panels, one after the other. Texts are compared as strings, where
    // digits come before letters, so an amount such as "500" is not above "A" and drops out, while
    // "Gold" and "Crystals" stay.
    for (int gift = 0; gift < 2; ++gift) {
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.find("Award/Panel/Awards") != std::string::npos && widget.text > "A")
                told += widget.text + " ";
        finger.Tap("Award/Panel/Take");
        stage.Advance(engine::Seconds(1));
    }
    EXPECT_EQ(told, "Gold Crystals ") << "no sum of both";
}

TEST_F(LessonsTest, ATapThatEndsASpeechPressesNoButton) {
    ASSERT_TRUE(stage.Until([] { return BattleManager::IsRunning() && engine::Clock::Get().StandsStill(); }));
    const SpawnPanel& panel = *engine::Scenes::Get().Find<SpawnPanel>();
    const engine::Vec2 units = TutorialPlace::PixelsOf(*panel.Owner()->Child("Categories/Units"));
    // Makes the same tap twice. While the guide speaks, it must end his speech and leave the tab
    // as it is; the second one finds the clock running and must open the units' tab. This also
    // proves that the pixels hit the button.
    for (const bool isSpeaking : {true, false}) {
        stage.Advance(engine::Seconds(1));
        engine::Finger finger(*stage.app);
        finger.Press(units);
        stage.Frames(2);
        finger.Release();
        stage.Frames(2);
        EXPECT_EQ(panel.Category() == SlotCategory::Units, !isSpeaking);
        EXPECT_FALSE(engine::Clock::Get().StandsStill());
    }
}

TEST_F(LessonsTest, TheGuideContinuesIfThePlayerDecidesNotToSkip) {
    const auto answer = [this](const char* button) {
        stage.Advance(engine::Seconds(0.5f));  // from now on, a tap anywhere else would continue the guide's speech
        engine::Finger(*stage.app).Tap("TutorialSkip/Skip");
        stage.Advance(engine::Seconds(0.5f));
        engine::Finger(*stage.app).Tap(std::string("TutorialSkip/Alert/Panel/Buttons/") + button);
        stage.Advance(engine::Seconds(0.5f));
    };
    // Gives 0 both without a lesson and in a lesson's first step, so it can be trusted just for
    // later steps such as 3 and 8.
    const auto step = [] {
        return TutorialProcessor::IsNull() || !TutorialProcessor::Get()->IsPlayTutor()
                   ? 0
                   : TutorialProcessor::Get()->CurrentPlayData()->CurrentIndexStep();
    };
    for (const int speech : {3, 8}) {
        ASSERT_TRUE(player.Play([&] { return step() == speech; }, engine::Seconds(60)));
        answer("No");
        EXPECT_EQ(step(), speech) << "he has not read on";
        EXPECT_TRUE(engine::Clock::Get().StandsStill());
    }
    answer("Yes");
    ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }));
    const double time = engine::Clock::Get().Time();
    stage.Advance(engine::Seconds(1));
    EXPECT_GT(engine::Clock::Get().Time(), time);
}

TEST_F(LessonsTest, TheTutorialContinuesAfterASkipInTheFrameOfTheVictory) {
    const auto isTold = [] {
        return BattleManager::IsRunning() && TutorialProcessor::Get()->CurrentPlayData() &&
               !TutorialProcessor::Get()->IsPlayTutor();
    };
    ASSERT_TRUE(player.Play(isTold, engine::Seconds(60)));
    // Wins the battle as soon as the question has stopped the clock, so that the tap on Skip and
    // the victory fall together. Once GameOver has ended the battle, IsRunning is false and the
    // blow does not fall again.
    const engine::Subscription blow = stage.app->Every(engine::Phase::Tasks, [] {
        if (BattleManager::IsRunning() && engine::Clock::Get().StandsStill())
            BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
    });
    engine::Finger(*stage.app).Tap("TutorialSkip/Skip");
    ASSERT_FALSE(BattleManager::IsRunning());
    EXPECT_TRUE(
        player.Play([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }, engine::Seconds(60)));
}

TEST_F(LessonsTest, TheTutorialCannotBeSkippedOnceItIsComplete) {
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    // Prepares a save in which the battles are won and "meta_3" is the one lesson left. Play then
    // stops as soon as the tutorial counts as complete, while that lesson still goes on.
    for (const auto& lesson : MainGameData::Get().tutorials)
        if (const auto& data = dynamic_cast<const TutorialData&>(*lesson); data.triggerId != "meta_3")
            data.SaveComplete();
    Saves::Get().PutInt("tutorial_arena_number", TutorialProcessor::BattlesCount());
    Saves::Get().PutInt("meta_3_start", 27);
    Saves::Get().Save();
    stage.Frames();
    stage.Restart();
    ASSERT_TRUE(player.Play(TutorialProcessor::TutorialCompleted, engine::Seconds(120)));
    EXPECT_TRUE(TutorialProcessor::Get()->IsPlayTutor()) << "it shows him the way to his next battle";
    stage.Frames();
    EXPECT_EQ(engine::Scenes::Get().Find<TutorialGuySkipButton>(true), nullptr);

    // The game asked whether to skip the lessons before the player touched the last book, and he says yes only now.
    MetaMoneyController::Get().Add(500);
    // 101 stands third here. Skipping during the lessons moves it to the front, as
    // TheCastleIsReadyAfterSkippingTheTutorial demands, so an unchanged deck proves that a late
    // yes no longer touches it.
    const std::vector<int> deck{121, 122, 101, 111};
    DefaultSlotsGenerator(CategorySpawnObject::Units).SaveSlots(deck);
    TutorialProcessor::Get()->CompleteTutorial(true);
    EXPECT_GE(MetaMoneyController::Get().DirectValue(), 500);
    EXPECT_EQ(DefaultSlotsGenerator(CategorySpawnObject::Units).GetSlots(), deck);
}

TEST_F(LessonsTest, TheArrowLeadsToTheNextMineWhenOneIsEmpty) {
    ComeHomeFromTheFirst();
    BattleManager::Get().StartBattle(BattleSettings::OfTutorial(1));
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    ASSERT_TRUE(player.Play([] { return TargetsController::Get().CurrentTargets().size() == 1; }, engine::Seconds(90)));
    PlayerController& me = *BattleManager::ThisPlayerController();
    for (PlaceForCave* mine : me.FindObjectsInPreSpawned<PlaceForCave>())
        if (mine->IsBuildOnPlace())
            mine->OnDecrementGold(mine->CurrentCapacity());
    stage.Frames(2);
    EXPECT_EQ(me.GetCountsObject("Cave"), 0);
    EXPECT_TRUE(player.Play([&] { return me.GetCountsObject("Cave") == 1; }, engine::Seconds(60)));
}

TEST_F(LessonsTest, ASecondTapOnTheFirstChestOpensNoAlert) {
    ComeHomeFromTheFirst();
    ASSERT_TRUE(player.Play([] { return MenuChests::Opening() == 0; }, engine::Seconds(60)));
    stage.Frames(2);
    const auto* chest = engine::Scenes::Get().Find<MainScreenChest>();
    // Presses the button itself instead of a point on the screen, so that nothing lying above the
    // chest can catch the tap.
    chest->Owner()->Get<engine::Button>()->Press();
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(TopUiAlerts::Get()->IsShown());
}

// During a lesson in the castle, the player can start the next battle with a second finger. What the lesson points at
// then disappears with the castle. That must not count as done.
TEST_F(LessonsTest, ALessonIsKeptIfTheNextBattleBeginsDuringIt) {
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    ComeHomeFromTheFirst();
    Saves::Get().PutBoolean("meta_1_lvl_", true);
    Saves::Get().PutInt("tutorial_arena_number", 2);
    Lessons::Get().onMenu.Raise();
    stage.Advance(engine::Seconds(1));
    // Slowed down only after the lesson had time to begin, so that the battle takes long to load
    // and the lesson lives through the change of scenes. Hence the limit of 600 seconds below.
    engine::Worker::Get().slowness = 100;
    BattleManager::Get().StartBattle(BattleSettings::OfTutorial(1));
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning, engine::Seconds(600)));
    // This key marks a finished lesson, as the one for "meta_1" did above. While it is unset, the
    // lesson can be taught again.
    EXPECT_FALSE(Saves::Get().GetBoolean("meta_2_lvl_"));
}

TEST_F(LessonsTest, SkippingTheTutorialWhileABattleLoadsLeadsToTheCastle) {
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    Saves::Get().PutInt("tutorial_arena_number", 1);
    Saves::Get().PutInt("meta_1_start", 19);
    Saves::Get().Save();
    stage.Frames();
    stage.Restart();
    ASSERT_TRUE(stage.Until([] { return engine::Clock::Get().StandsStill(); }));
    engine::Finger finger(*stage.app);
    finger.Tap("TutorialSkip/Skip");
    stage.Advance(engine::Seconds(0.5f));
    // Fetched while the question is open, and pressed right after StartBattle with no stage frame
    // between them, so the answer arrives while the battle loads. A finger would depend on what
    // lies on top by then.
    const engine::Ref<engine::Object> yes = finger.Find("Buttons/Yes").object;
    BattleManager::Get().StartBattle(BattleSettings::OfTutorial(1));
    yes->Get<engine::Button>()->Press();
    ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) && IsFree(); }));
    stage.Advance(engine::Seconds(2));
    finger.Tap("Menu/Fight");
    stage.Advance(engine::Seconds(1));
    EXPECT_NO_THROW(finger.Find("Register/Settings/Panel/Name/Field"));
}

// Has no fixture, so it registers the classes itself and builds its own stage, where the lessons
// are skipped from the start.
TEST(NoLessonsTest, TheCastleWorksWithoutTheTutorial) {
    using framework::StartedGame;
    app::RegisterClasses();
    engine::Stage stage({.scene = "Start"}, [] { Lessons::Get().areSkipped = true; });
    StartedGame::WaitForMenu(stage);
    engine::Finger finger(*stage.app);
    finger.Tap("Menu/Mine");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(StartedGame::TextOf(stage, "GoldMine/Panel/Ribbon/Title"), "Gold mine");
    finger.Key("Back");
    stage.Advance(engine::Seconds(1));
    finger.Tap("Menu/Fight");
    stage.Advance(engine::Seconds(1));
    EXPECT_NO_THROW(finger.Find("Register/Settings/Panel/Name/Field")) << "no lesson's battle";
}

}  // namespace
}  // namespace game
