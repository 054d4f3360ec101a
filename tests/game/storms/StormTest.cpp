/*
 * Lets random taps and accidents loose on the game, and then demands that a sensible player can
 * still go on. A test brings one phone, or two in a duel, into some situation and hands it to a
 * Storm; TearDown then runs Check on it, so the test bodies contain hardly any checks of their
 * own. Seed() feeds both the dice that choose the situation and the storms, so the seed printed
 * with a failure leads back to the same choices. The order of the fixtures' fields matters, since
 * later ones use earlier ones while they are built.
 */
#include <gtest/gtest.h>

#include "engine/objects/Scenes.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/SelfPlay.h"
#include "game/common/P.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/PlayerData.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/houses/cards/CardList.h"
#include "services/clans/Clans.h"
#include "tests/framework/started/Registered.h"
#include "tests/game/arena/TwoPlayers.h"
#include "tests/game/storms/Storm.h"
#include "tests/game/tutorial/Newcomer.h"

namespace game {
namespace {

using engine::Seconds;

// Every run is the same, unless --gtest_shuffle is given. With it, --gtest_repeat=500 plays 500 different storms of
// each kind.
std::uint32_t Seed() { return 1 + testing::UnitTest::GetInstance()->random_seed(); }

// Only errors of the missing network may be in the log.
void Check(Storm& storm, engine::Stage& stage) {
    // Goes first, because the errors taken below must include those that the sensible player's own
    // attempts cause.
    const std::string why = storm.WhyNotOn();
    EXPECT_TRUE(why.empty()) << "Seed " << Seed() << ": " << why;
    for (const std::string& error : stage.TakeErrors())
        EXPECT_NE(error.find("code: -1"), error.npos) << "Seed " << Seed() << ": " << error;
}

class StormTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }
    void TearDown() override { Check(storm, stage); }

    // Range leaves out its upper end, as its use for an index in BeginBattle shows. So Range(0, 2)
    // is 0 or 1: about half of the seeds register the player, two in three make him rich, and one
    // in three slows his phone.
    void Begin() {
        framework::StartedGame::WaitForMenu(stage);
        if (dice.Range(0, 2))
            framework::Register(stage);
        if (dice.Range(0, 3)) {
            MetaMoneyController::Get().Add(1'000'000);
            CrystalController::Get().Add(100'000);
            for (const ModelSpawnMapObject* card : CardList::All(CategorySpawnObject::Units))
                UnitsCards::AddUnitCard(card->idObject, 500);
        }
        MenuChests::Add(1);
        Saves::Get().Save();
        stage.Advance(Seconds(1));
        if (dice.Range(0, 3) == 0)
            storm.Suffer("slow phone");
    }
    // About half of the battles come from the campaign, the others from an arena where bots fill
    // the free slots. Arenas is indexed from 0 but ArenaId counts from 1, so league 2 becomes
    // ArenaId 3.
    void BeginBattle() {
        const CastlesConfig& castles = *P::Get().castlesConfig;
        auto battle = BattleSettings::OfCampaign(dice.Range(0, static_cast<int>(castles.MetaCastles.size())));
        if (dice.Range(0, 2)) {
            const int league = dice.Range(0, static_cast<int>(castles.Arenas.size()));
            battle = std::make_shared<BattleSettings>(BattleDefinition{
                .GameMode = GameMode::PvE, .CastleConfig = castles.Arenas[league], .ArenaId = league + 1});
            battle->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
        }
        BattleManager::Get().StartBattle(battle);
        SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);
    }

    // Must stay above the stage, whose setup reads it: fields are built in the order of their
    // declaration.
    bool isTaught = false;
    engine::Random dice{Seed()};
    engine::Stage stage{{.scene = "Start", .seed = Seed(), .step = Newcomer::step}, [this] {
                            Lessons::Get().areOn = isTaught;
                            Lessons::Get().areSkipped = !isTaught;
                        }};
    Storm storm{stage, [this] { stage.Frames(); }, Seed()};
};

// The base class has built its stage while isTaught was still false. The restart runs the setup
// again, now with the lessons on.
class LessonStormTest : public StormTest {
protected:
    LessonStormTest() {
        isTaught = true;
        stage.Restart();
    }
};

TEST_F(LessonStormTest, InALesson) {
    constexpr float all = 330;  // a player who follows the arrow needs about this many seconds for all lessons
    // The condition is never met, so the time drawn by the dice decides which lesson the storm
    // interrupts.
    Newcomer(stage).Play([] { return false; }, Seconds(dice.Range(0.0f, all)));
    storm.Rage(dice.Range(3, 40));
}

TEST_F(StormTest, InTheCastle) {
    Begin();
    storm.Rage(dice.Range(10, 100));
}

TEST_F(StormTest, AsTheLeaderOfAClan) {
    Begin();
    framework::Register(stage);
    dynamic_cast<services::Clans&>(services::Local("clans"))
        .Create({.leaderId = framework::PlayerProfileCache::Get().LocalPlayer().Id(), .clan = {.Title = "Geese"}});
    stage.Restart();
    framework::StartedGame::WaitForMenu(stage);
    storm.Rage(dice.Range(10, 100));
}

TEST_F(StormTest, InABattle) {
    Begin();
    BeginBattle();
    stage.Frames(dice.Range(0, 100));  // the battle may still be loading
    storm.Rage(dice.Range(3, 40));
}

TEST_F(StormTest, AtTheEndOfABattle) {
    Begin();
    BeginBattle();
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning, Seconds(600)));  // the phone may be slow
    stage.Advance(Seconds(1));
    // In three of four seeds the enemy falls, in the fourth the castle. The frames after it, from
    // 0 to 119, let the storm break out at different moments of the battle's end.
    storm.Suffer(dice.Range(0, 4) ? "enemy falls" : "castle falls");
    stage.Frames(dice.Range(0, 120));
    storm.Rage(dice.Range(3, 40));
}

TEST_F(StormTest, DuringTheSearchForAnOpponent) {
    Begin();
    framework::Register(stage);
    storm.Touch({"Menu/Fight"});
    stage.Advance(Seconds(1));
    storm.Touch({"Arena/League/Attack"});
    stage.Frames(dice.Range(0, 300));
    storm.Rage(dice.Range(3, 40));
}

TEST_F(StormTest, TwoButtonsAtOnce) {
    const std::vector<std::string_view> all{"Castle", "Barracks",  "Towers",    "Books",     "Mine", "Shop",
                                            "Bonus",  "Gold/Plus", "ChestSlot", "Settings",  "Pass", "Quests",
                                            "Clans",  "Campaign",  "Profile",   "Menu/Fight"};
    Begin();
    // The seed counts through the 16 * 16 = 256 ordered pairs, so 256 seeds in a row try each
    // once. Seed 35 gives 35 / 16 = 2 and 35 % 16 = 3, that is Towers and Books. A button can also
    // be paired with itself.
    const std::size_t pair = Seed() % (all.size() * all.size());
    storm.Touch({all[pair / all.size()], all[pair % all.size()]});
}

// Two phones in one process, each with a storm of its own. Code that calls a global Get() must
// first enter the right phone with In().
class DuelStormTest : public TwoPlayers {
protected:
    DuelStormTest() : TwoPlayers(1 / 30.0f) {}
    void SetUp() override {
        TwoPlayers::SetUp();
        for (Device* device : both) {
            device->In();
            Saves::Get().Save();  // the game may be killed later, and must then find a save
        }
        Wait(1);
    }
    void TearDown() override {
        Check(greta, here.stage);
        Check(falk, there.stage);
    }

    void Search() {
        for (Device* device : both)
            Tap(*device, "Menu/Fight");
        for (Device* device : both) {
            device->In();
            engine::Finger(*device->stage.app).Tap("Arena/League/Attack");
        }
    }
    void Rage() {
        for (int turns = dice.Range(3, 20); turns > 0; --turns)
            (dice.Range(0, 2) ? greta : falk).Rage(dice.Range(1, 4));
    }

    engine::Random dice{Seed()};
    // Both storms use this as their frame, so time passes on both phones whichever player acts. It
    // has to be declared before the storms, which take it when they are built.
    const std::function<void()> frame = [this] {
        Frames(1);
        for (Device* device : both)
            if (!device->stage.app)
                device->stage.Restart();  // one of the players had left the game
    };
    Storm greta{here.stage, frame, Seed()}, falk{there.stage, frame, Seed() + 1};
};

TEST_F(DuelStormTest, InADuel) {
    Search();
    Frames(dice.Range(0, 300));
    Rage();
}

TEST_F(DuelStormTest, InARoom) {
    OpenRoom();
    if (dice.Range(0, 4))
        Tap(there, "RoomRow/End/Button");
    Frames(dice.Range(0, 450));
    Rage();
}

// One mishap happens to one of the players. Different seeds try each mishap in each of the first frames.
TEST_F(DuelStormTest, WhenADuelBegins) {
    constexpr int frames = 40;
    const std::string_view mishaps[]{"cut off", "called away", "back key", "killed", "castle falls"};
    Search();
    Until([this] {
        here.In();
        return BattleManager::BattleState() == BattleState::Initializing;
    });
    // The remainder chooses the frame, the quotient the player and the mishap. Seed 167 waits 167
    // % 40 = 7 frames; which is 4, so it is even and strikes falk, and 4 / 2 % 5 = 2 is the back
    // key. After 40 * 2 * 5 = 400 seeds the cases repeat.
    Frames(static_cast<int>(Seed() % frames));
    const std::size_t which = Seed() / frames;
    (which % 2 ? greta : falk).Suffer(mishaps[which / 2 % std::size(mishaps)]);
}

}  // namespace
}  // namespace game
