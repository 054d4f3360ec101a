/*
 * Tests the campaign map: which castles are open, locked or fallen, how the army's rest and the
 * campaign's end are shown, what a castle pays, and what unlocks the map. CampaignMapTest uses a
 * normally started game with the campaign already bought, while PublishedCastlesTest builds its
 * own stage so that it can change the published castle data first. Progress sits in the saves, so
 * many tests write it there directly, or through Campaign, instead of winning each battle.
 */
#include <functional>
#include <gmock/gmock.h>
#include <memory>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/core/TimeModule.h"
#include "game/arena/ArenaConfig.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleRewards.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/map/LineDotsContainer.h"
#include "game/ui/meta/map/MapWithCastles.h"
#include "game/ui/meta/map/MetaCastleButton.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/Published.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class CampaignMapTest : public framework::StartedGame {
public:
    // The campaign is bought here because a locked map would stop the taps on castles. It must
    // follow the base SetUp, which starts the game, and the tests about the lock take it back with
    // Buy(false).
    void SetUp() override {
        StartedGame::SetUp();
        Buy(true);
    }

    void Buy(bool isBought) {
        Saves::Get().PutBoolean("store_campaign_bought", isBought);
        stage.Advance(engine::Seconds(0.5f));
    }

    // Adds one more button to the canvas. Its fields are set before Initialize because that call
    // already acts on them: a waypoint can complete itself there. An id that the castle data lacks
    // makes at() throw.
    static MetaCastleButton& Castle(int id, bool isNode = false) {
        auto* castle = Make("MapCastle").Get<MetaCastleButton>();
        castle->IdCastle = id;
        castle->IsNode = isNode;
        castle->Initialize(P::Get().castlesConfig->MetaCastles.at(id), 0);
        return *castle;
    }
    static engine::Object& Make(const std::string& name) {
        const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/menu/" + name);
        return *engine::Instantiate(&look->Root(), engine::Scenes::Get().Find<engine::Canvas>()->Owner());
    }
    // Needs a running battle. It ends this one as won, then passes the reward and declines the
    // offer after it to get back to the menu.
    void Win() {
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::Debug);
        stage.Advance(engine::Seconds(2));
        Tap("RewardBlock/Continue");
        Tap("AdReward/Panel/Cancel");
        WaitForMenu(stage);
        stage.Advance(engine::Seconds(4));  // the castle falls, and the way to the next one lights up
    }
};

TEST_F(CampaignMapTest, ABadgeMarksTheCampaignUntilItWasOpened) {
    EXPECT_EQ(TextOf("Campaign/Badge/Amount"), "New");
    Tap("Menu/Campaign");
    PressBack();
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(TextOf("Campaign/Badge/Amount"), "");
}

TEST_F(CampaignMapTest, AVictoryOpensTheWayToTheNextCastle) {
    Saves::Get().PutBoolean("is_tutorial_complete", true);
    Tap("Menu/Campaign");
    EXPECT_EQ(TextOf("Controls/Name/Title"), "Green Valley");
    Tap("Castle0");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 1");
    PressBack();
    Tap("Castle0");
    Tap("Info/Fight");
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    EXPECT_EQ(BattleManager::GameMode(), GameMode::Map);
    EXPECT_EQ(BattleManager::CastleConfig().Id, 0);

    Win();
    Tap("Castle1");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 2") << "the first victory leads on at once";
    PressBack();
    // Leaves the map, sets the end of the army's rest to so many seconds from now and opens the
    // map again. With 3600 Castle1 stays shut, and with 2 it opens once two seconds have passed.
    const auto comeBackTo = [&](int rest) {
        Tap("CampaignMap/Controls/Home");
        Saves::Get().PutLong("map_countdown", framework::TimeModule::TotalTime() + rest);
        Tap("Menu/Campaign");
    };
    comeBackTo(3600);
    Tap("Castle1");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "") << "the army rests";
    EXPECT_EQ(TextOf("MapMeadow/Note/Title"), "Your army is resting");
    comeBackTo(2);
    stage.Advance(engine::Seconds(2));
    Tap("Castle1");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 2");
}

// The view moves to another region while the player's finger is on a castle.
TEST_F(CampaignMapTest, ACastlesDetailsOpenInItsOwnRegion) {
    Tap("Menu/Campaign");
    auto* map = engine::Scenes::Get().Find<MapWithCastles>();
    auto* castle = engine::Scenes::Get().Find<MetaCastleButton>();
    // Here the view leaves before the castle is selected, so the details must stay closed. Further
    // down the order is reversed and the selection wins: the view comes back to the castle's own
    // region, Green Valley, and shows them.
    map->RightLocation();
    map->SelectCastle(*castle);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "");
    map->LeftLocation();
    map->SelectCastle(*castle);
    map->RightLocation();
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 1");
    PressBack();
    EXPECT_EQ(TextOf("Controls/Name/Title"), "Green Valley");
}

TEST_F(CampaignMapTest, ACastleOpensWhenANeighbourBeforeItIsConquered) {
    using State = MetaCastleButton::State;
    // Castle 2 stays locked because 1 hasn't fallen. For castle 5 it is enough that 4 has fallen,
    // though 3 still stands.
    const struct {
        const char* what;
        std::vector<int> passed;
        int castle;
        State state;
    } cases[] = {
        {"the first one", {}, 0, State::Available}, {"not reached yet", {0}, 2, State::Locked},
        {"a fork", {0, 1, 2}, 4, State::Available}, {"one of two ways is enough", {0, 1, 2, 4}, 5, State::Available},
        {"fallen", {0}, 0, State::Passed},
    };
    for (const auto& [what, passed, castle, state] : cases) {
        // Writes all six flags, the false ones too, so that no victory of an earlier row remains
        // when the button is created.
        for (int id = 0; id < 6; ++id)
            Saves::Get().PutBoolean("pass_cas_" + std::to_string(id), std::ranges::count(passed, id) > 0);
        EXPECT_EQ(Castle(castle).StateNow(), state) << what;
    }
}

TEST_F(CampaignMapTest, TheCampaignsEndIsCelebratedAfterTheLastCastle) {
    Saves::Get().PutBoolean("is_tutorial_complete", true);
    constexpr int last = 17;
    for (int id = 0; id < last; ++id)
        Campaign::SetComplete(id);
    EXPECT_FALSE(Campaign::IsOver());
    Campaign::SetComplete(last);
    // The castles count from 0 to 17, so the campaign is over with this eighteenth one.
    // SetComplete records the victory, and EndFight gives the map something to celebrate at the
    // next visit.
    Campaign::Get().EndFight(last, true);
    Saves::Get().PutLong("map_countdown", framework::TimeModule::TotalTime() + 3600);
    Tap("Menu/Campaign");
    // The player leaves before the castle has fallen on the map, so the animation waits for his next visit.
    PressBack();
    Tap("Menu/Campaign");
    stage.Advance(engine::Seconds(4));
    EXPECT_EQ(TextOf("BellHome/Panel/Ribbon/Title"), "The bell is home");
    Tap("BellHome/Panel/Content/Onward");
    ASSERT_TRUE(Campaign::IsResting());
    EXPECT_EQ(TextOf("Controls/ArenaNote/Title"), "") << "there is no castle to wait for";
    Tap("Castle17");
    EXPECT_EQ(TextOf("BellHome/Panel/Ribbon/Title"), "The bell is home")
        << "players who come back read what is left to do";
}

TEST_F(CampaignMapTest, TheCampaignsEndIsCelebratedAfterARestart) {
    Saves::Get().PutBoolean("is_tutorial_complete", true);
    // Castle 3 is left standing on purpose. The fall of castle 17 is celebrated all the same, with
    // a text about the prizes still waiting, and once 3 falls too the celebration returns with
    // another text.
    constexpr int last = 17, besideTheRoad = 3;
    for (int id = 0; id < last; ++id)
        if (id != besideTheRoad)
            Campaign::SetComplete(id);
    const auto winAndClose = [&](int castle) {
        Saves::Get().PutLong("map_countdown", 0);
        Campaign::Fight(castle);
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::Debug);
        // The game is closed one second after the victory, before the reward is taken, and stays
        // away for 60 seconds. The celebration then has to come from what was saved.
        stage.Advance(engine::Seconds(1));
        stage.Restart(engine::Seconds(60));
        WaitForMenu(stage);
        Tap("Menu/Campaign");
        stage.Advance(engine::Seconds(4));
        EXPECT_EQ(TextOf("BellHome/Panel/Ribbon/Title"), "The bell is home");
    };
    winAndClose(last);
    EXPECT_THAT(TextOf("BellHome/Panel/Content/Text"), testing::HasSubstr("prizes still wait there"));
    Tap("BellHome/Panel/Content/Onward");
    EXPECT_EQ(TextOf("Controls/Name/Title"), "Green Valley") << "where a castle still stands";
    winAndClose(besideTheRoad);
    EXPECT_THAT(TextOf("BellHome/Panel/Content/Text"), testing::HasSubstr("The arena is up already"));
}

TEST_F(CampaignMapTest, TheNextCastleOpensEvenIfThePlayerScrollsDuringTheCelebration) {
    Campaign::SetComplete(0);
    Campaign::Get().EndFight(0, true);
    Tap("Menu/Campaign");
    // Looks at another region for as long as the celebration takes. Castle1 must be open on
    // return, even though nobody watched the way to it light up.
    Tap("Controls/Right");
    stage.Advance(engine::Seconds(4));
    Tap("Controls/Left");
    Tap("Castle1");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 2");
}

class PublishedCastlesTest : public testing::Test {
protected:
    // Starts the game on changed data. The change has to be made before Offer hands the data to
    // the services. Afterwards the castles below passed are completed, so 9 means that 0 to 8 have
    // fallen.
    void Start(const std::function<void(engine::Json& castles)>& change, int passed) {
        app::RegisterClasses();
        published.Change("config/castles.json", [&](engine::Json& file) { change(file["meta_castles"]); });
        stage = std::make_unique<engine::Stage>(engine::AppOptions{.scene = "Start"}, [&] {
            Join(engine::App::Get(), services);
            published.Offer(services);
        });
        clock = stage.get();
        framework::StartedGame::WaitForMenu(*stage);
        Saves::Get().PutBoolean("store_campaign_bought", true);
        for (int id = 0; id < passed; ++id)
            Campaign::SetComplete(id);
        Tap("Menu/Campaign");
    }
    void Tap(std::string_view path) const {
        engine::Finger(*stage->app).Tap(path);
        stage->Advance(engine::Seconds(0.5f));
    }
    std::string TextOf(std::string_view end) const { return framework::StartedGame::TextOf(*stage, end); }

    // The order of these members matters. The folder must exist before the services take its path,
    // and the stage, declared last, is destroyed first, while the services it has joined are still
    // alive.
    const framework::Published published;
    const engine::TempFolder folder;
    engine::Stage* clock = nullptr;
    // The services exist before the stage does, so their time is 0 until Start has set clock, and
    // from then on it follows the stage.
    services::LocalServices services{[this] { return clock ? clock->serviceTime : 0; }, folder.Path()};
    std::unique_ptr<engine::Stage> stage;
};

TEST_F(PublishedCastlesTest, ACastleMissingInPublishedDataStaysOnTheMap) {
    // Removes the entry at index 9 from the published castles. With 0 to 8 complete, Castle9 is
    // the next to fight and must still be there, shown as level 10 because levels count from 1.
    Start([](engine::Json& castles) { castles.erase(9); }, 9);
    Tap("Castle9");
    EXPECT_EQ(TextOf("Info/Ribbon/Title"), "Level 10");
    Tap("Info/Fight");
    ASSERT_TRUE(stage->Until(BattleManager::IsRunning));
    EXPECT_EQ(BattleManager::Settings().MapLevelDescription, "10");
}

TEST_F(CampaignMapTest, TheMapStaysUsableIfABattleCannotBegin) {
    // Changes a copy and then exchanges the pointer, so the configuration that others may still
    // hold isn't altered. The new spawn preset keeps the battle of castle 0 from starting, which
    // must give one error and a message, with the map still usable.
    auto castles = std::make_shared<CastlesConfig>(*P::Get().castlesConfig);
    castles->MetaCastles[0].SpawnPresetId = 777;
    P::Get().castlesConfig = std::move(castles);
    Tap("Menu/Campaign");
    Tap("Castle0");
    Tap("Info/Fight");
    EXPECT_EQ(stage.TakeErrors().size(), 1);
    EXPECT_EQ(TextOf("Toast/Title"), "The battle couldn't begin. Please try again!");
    Tap("CampaignMap/Back");
    EXPECT_EQ(TextOf("Controls/Name/Title"), "Green Valley");
}

TEST_F(CampaignMapTest, EachCastleHasItsLordFromTheStory) {
    constexpr std::size_t gambitsBoard = 17;
    const auto battle = BattleSettings::OfCampaign(gambitsBoard);
    std::vector<std::string> names;
    for (const auto& member : battle->Players())
        names.push_back(member->PlayerData->Name);
    // Stops the test before the indexes 1 to 3 are read from a list that is too short.
    ASSERT_EQ(names.size(), 5);
    EXPECT_EQ(names[1] + ", " + names[2] + ", " + names[3], "Captain Gallop, Lady Gambit, Mason Brick");
}

TEST_F(CampaignMapTest, ComputerOpponentsNeverHaveThePlayersPicture) {
    PlayerData& mine = *PlayerData::GetMyPlayerData();
    for (const int own : {-1, 0, 6, 11}) {  // -1: not chosen yet; 6: the picture of the first castle's lord
        mine.AvatarId = own;
        const auto looks = [&](const PlayerData& other) { return other.GetAvatarSprite() == mine.GetAvatarSprite(); };
        EXPECT_FALSE(looks(*BattleSettings::OfCampaign(0)->Players()[1]->PlayerData)) << own;
        // Fifty attempts for each picture, since a single generated opponent could differ by luck.
        for (int i = 0; i < 50; ++i)
            EXPECT_FALSE(looks(*PlayerData::CreateGeneratedPlayerDataAI())) << own;
    }
}

TEST_F(CampaignMapTest, AWaypointIsCompleteOnceItCanBeReached) {
    // A waypoint is decided when its button is initialized: built while castle 0 stands it stays
    // incomplete, and built after the fall it completes itself without a battle.
    Castle(1, true);
    EXPECT_FALSE(Campaign::IsComplete(1));
    Campaign::SetComplete(0);
    Castle(1, true);
    EXPECT_TRUE(Campaign::IsComplete(1));
}

TEST_F(CampaignMapTest, AWrongClockCannotMakeTheArmyRestLonger) {
    // A saved end that lies too far ahead is put down to a wrong clock and counts as no rest. So
    // 3600 seconds ahead are believed, 360000 are not, and neither is the largest number that
    // fits.
    const std::int64_t now = framework::TimeModule::TotalTime(), rests = 3600;
    const struct {
        std::int64_t until;
        bool isResting;
    } cases[] = {{now - 1, false}, {now + rests, true}, {now + 100 * rests, false}, {INT64_MAX, false}};
    for (const auto& [until, isResting] : cases) {
        Saves::Get().PutLong("map_countdown", until);
        EXPECT_EQ(Campaign::IsResting(), isResting) << until;
    }
}

TEST_F(CampaignMapTest, ACastlePaysOnce) {
    // A standing castle pays nothing. Once it is complete the first call pays and the second adds
    // nothing, so the balance equals RewardGold just once.
    MetaCastleButton& castle = Castle(0);
    castle.GetGold();
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 0) << "it still stands";
    Campaign::SetComplete(0);
    castle.GetGold();
    castle.GetGold();
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), castle.MetaCastle().RewardGold);

    Campaign::SetComplete(1);
    BattleRewards::Get().Give(*BattleSettings::OfCampaign(1), GameOverState::Win);
    const auto gold = MetaMoneyController::Get().DirectValue(), crystals = CrystalController::Get().DirectValue();
    // Each method is called on a new button, so the knowledge that the victory has already paid
    // must come from outside the button.
    for (const auto take : {&MetaCastleButton::GetGold, &MetaCastleButton::GetCrystal, &MetaCastleButton::GetUnit})
        (Castle(1).*take)();
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), gold) << "the victory has paid it";
    EXPECT_EQ(CrystalController::Get().DirectValue(), crystals);
}

TEST_F(CampaignMapTest, DotsAreSpreadEvenlyBetweenTwoCastles) {
    const struct {
        float length;
        std::vector<float> dots;  // the middle of each dot; dots are 26 wide, with gaps of 14
    } cases[] = {{200, {}}, {210, {105}}, {300, {110, 150, 190}}};
    for (const auto& [length, dots] : cases) {
        auto* line = Make("MapLine").Get<LineDotsContainer>();
        // With 100 kept free at both ends, a length of 200 leaves no room, 210 leaves 10 for a
        // single dot in the middle at 105, and 300 leaves 100 for three dots around 150, 40 apart
        // (26 + 14).
        line->padding = 100;
        line->Init({10, 0}, {10, length});
        std::vector<float> found;
        for (const engine::Image* dot : line->Owner()->GetBelow<engine::Image>(false))
            found.push_back(engine::UiRect::Of(*dot->Owner())->position.y);
        EXPECT_EQ(found, dots) << length;
    }
}

TEST_F(CampaignMapTest, TheHighestLeagueOpensTheMap) {
    Buy(false);
    const int highest = P::Get().arenaConfig->LeagueCount();
    int league = 0;
    // Overrides the league whenever the player's data is passed on. The variable is captured by
    // reference, so a new value takes effect with the next update, for which each round waits a
    // second.
    const auto arena = PlayerData::OnMyPlayerData().Subscribe([&](PlayerData& mine) { mine.League = league; });
    for (league = highest - 1; league <= highest; ++league) {
        stage.Advance(engine::Seconds(1));
        Tap("Menu/Campaign");
        EXPECT_EQ(TextOf("MapAlert/Panel/Ribbon/Title").empty(), league == highest) << league;
        EXPECT_EQ(Campaign::IsOpen(), league == highest) << "and nobody sells it to him";
        PressBack();
    }
    // The player is now below the highest league again and the map stays open, so having reached
    // it once must be remembered.
    league = highest - 1;
    stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(Campaign::IsOpen()) << "new numbers can have one more league";
}

TEST_F(CampaignMapTest, TheMapIsLockedUntilItIsBought) {
    Buy(false);
    Tap("Menu/Campaign");
    EXPECT_EQ(TextOf("MapAlert/Panel/Ribbon/Title"), "The map is still locked");
    const int highest = P::Get().arenaConfig->LeaguesNormal.back().Points;
    EXPECT_EQ(TextOf("MapAlert/Panel/Content/Cups/Amount"), "100/" + std::to_string(highest)) << "so far it is";
    Tap("MapAlert/Panel/Content/Buttons/Buy");
    Tap("Campaign/Board/Side/Buy");
    // The purchase takes a while, so the test waits for the saved flag before it goes back to the
    // map.
    ASSERT_TRUE(stage.Until([] { return Saves::Get().GetBoolean("store_campaign_bought"); }));
    PressBack();
    Tap("Menu/Campaign");
    EXPECT_EQ(TextOf("Controls/Name/Title"), "Green Valley");
}

}  // namespace
}  // namespace game
