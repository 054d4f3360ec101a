#include <functional>
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/TempFolder.h"
#include "engine/phone/Device.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/ZELKFilesFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "game/arena/SeasonPass.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUnit.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/PerkProcessor.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/houses/TownHall.h"
#include "services/Backend.h"
#include "services/Publish.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class ContentUpdateTest : public StartedGame {
public:
    // Publishes the game's own numbers, with `craft` as the value of castle_craft in config.json.
    void Offer(int craft) {
        const std::filesystem::path content = stage.app->Options().content;
        std::filesystem::remove_all(made.Path() / "content");
        std::filesystem::create_directories(made.Path() / "content/records");
        std::filesystem::copy(content / "config", made.Path() / "content/config",
                              std::filesystem::copy_options::recursive);
        std::filesystem::copy(content / "records/units", made.Path() / "content/records/units",
                              std::filesystem::copy_options::recursive);
        const std::filesystem::path file = made.Path() / "content/config/config.json";
        engine::Json config = engine::ParseJson(engine::Files::Get().Read(file).value(), "config.json");
        config["data"]["castle_craft"] = craft;
        engine::Files::Replace(file, engine::WriteJson(config));
        services::Publish(made.Path() / "content", made.Path() / "services");
        Backend().contentFolder = made.Path() / "services/content";
    }
    void Change(const char* name, const std::function<void(engine::Json& file)>& change) const {
        const std::filesystem::path file = made.Path() / "content/config" / name;
        engine::Json content = engine::ParseJson(engine::Files::Get().Read(file).value(), name);
        change(content);
        engine::Files::Replace(file, engine::WriteJson(content));
        services::Publish(made.Path() / "content", made.Path() / "services");
    }
    static services::Backend& Backend() { return dynamic_cast<services::Backend&>(services::Local("backend")); }
    int Downloads() const {
        return static_cast<int>(std::ranges::count_if(Backend().script.calls, [](const engine::Json& call) {
            return call["call"].get<std::string>().starts_with("archive/");
        }));
    }
    void Start() {
        Backend().script.calls.clear();
        stage.Restart();
        WaitForMenu(stage);
    }
    void SetUp() override {
        StartedGame::SetUp();
        shipped = Craft();
    }
    static std::int64_t Craft() { return game::P::Get().config->Data.CastleCraft; }

    const engine::TempFolder made;
    std::int64_t shipped = 0;
};

TEST_F(ContentUpdateTest, TheNextStartPlaysWithTheNewBalance) {
    Offer(77);
    EXPECT_EQ(Craft(), shipped);
    Start();
    EXPECT_EQ(Craft(), 77);
    EXPECT_EQ(Downloads(), 1);
    const std::string file = QNGC::Feature<ZELKFeature>()->PathToFile("config.json");
    EXPECT_EQ(engine::Files::Get().Read(file).value().find("castle_craft"), std::string::npos)
        << "nobody edits it by hand";
    Start();
    EXPECT_EQ(Craft(), 77);
    EXPECT_EQ(Downloads(), 0) << "there is nothing new";

    Offer(78);
    for (const engine::Json& broken : {engine::Json{{"$body", "no archive"}}, engine::Json{{"$status", 404}}}) {
        Backend().script.Next("archive/2.zip", broken);
        Start();
        EXPECT_EQ(Craft(), 77) << broken;
        stage.TakeErrors();
    }
    Start();
    EXPECT_EQ(Craft(), 78);
    Offer(77);
    const std::filesystem::path versions =
        std::filesystem::path(QNGC::Feature<ZELKFeature>()->PathToFile("config.json"))
            .parent_path()
            .parent_path()
            .parent_path();
    // As if the game was killed while unpacking.
    std::filesystem::create_directories(versions / "9_0.unpacked/Resources");
    Start();
    EXPECT_EQ(Craft(), 77) << "the old balance under a new number";
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(versions), {}), 1) << "the phone is not filled up";

    engine::Files::Replace(QNGC::Feature<ZELKFeature>()->PathToFile("config.json"), "edited");
    Start();
    EXPECT_EQ(Craft(), 77) << "it was fetched again";
    EXPECT_EQ(Downloads(), 1);

    const auto isOffline = [] { return QNGC::Feature<ZELKFeature>()->NoInternetConnection(); };
    for (const char* nothingNew : {R"({"q": []})", R"({"q": {"files": []}})"}) {
        Backend().script.Next("version/check", {{"response", engine::ParseJson(nothingNew, "an answer")}});
        Start();
        EXPECT_EQ(Craft(), 77);
        EXPECT_FALSE(isOffline()) << nothingNew;
    }
    Backend().script.Next("version/check", {{"$status", 503}});
    Start();
    EXPECT_EQ(Craft(), 77);
    EXPECT_TRUE(isOffline());
}

TEST_F(ContentUpdateTest, NoBattleChangesItsBalanceHalfWay) {
    const std::string before = ContentFiles::Get().ReadText("config.json");
    Offer(77);
    for (int time = 0; time < 2; ++time) {  // the player switches to another app and back, twice
        engine::AppState::Get().SetPaused(true);
        engine::AppState::Get().SetPaused(false);
        stage.Advance(engine::Seconds(3));
        EXPECT_EQ(Downloads(), 1);
        EXPECT_EQ(ContentFiles::Get().ReadText("config.json"), before);
    }
    Start();
    EXPECT_EQ(Craft(), 77);
    EXPECT_EQ(Downloads(), 0) << "it was here already";
}

TEST_F(ContentUpdateTest, WithdrawnContentStaysWithdrawn) {
    Offer(77);
    Start();
    ASSERT_EQ(Craft(), 77);
    Backend().useLocalFiles = true;
    const std::string before = ContentFiles::Get().ReadText("config.json");
    engine::AppState::Get().SetPaused(true);
    engine::AppState::Get().SetPaused(false);
    stage.Advance(engine::Seconds(3));
    EXPECT_EQ(ContentFiles::Get().ReadText("config.json"), before) << "in the middle of a run";
    for (const engine::Json& answer : {engine::Json{{"$delay", 0.1}}, engine::Json{{"$status", 503}}}) {
        Backend().script.Next("version/check", answer);
        Start();
        EXPECT_EQ(Craft(), shipped) << answer;
    }
    Backend().useLocalFiles = false;
    Start();
    EXPECT_EQ(Craft(), 77);
}

TEST_F(ContentUpdateTest, DataThatIsMissingForADayTakesNothingFromThePlayer) {
    const auto has = [] {
        const BattlePassInstance* pass = game::SeasonPass::Running();
        std::string all = game::MetaMoneyController::Get().DirectValue().ToString() + " gold, chests";
        for (int place = 0; place < game::MenuChests::Places(); ++place)
            all += " " + std::to_string(game::MenuChests::At(place) ? game::MenuChests::At(place)->Id : 0);
        all += pass ? ", pass " + std::to_string(pass->Id()) + " " + std::to_string(pass->Level()) + " " +
                          std::to_string(pass->Points()) + (pass->Purchased() ? " paid" : "")
                    : "";
        return all + ", strength " + std::to_string(game::TownHall().Level(game::TownHall::Strengths[0])) +
               ", campaign " + std::to_string(game::Campaign::IsComplete(3)) + ", learned " +
               std::to_string(game::PerkProcessor::Get().PerkList().front()->GetLevel());
    };
    game::SeasonPass::AddPoints(1'000);
    game::SeasonPass::Running()->SetPurchased();
    for (const int chest : {1, 2, 3})
        ASSERT_TRUE(game::MenuChests::Add(chest));
    game::Campaign::SetComplete(3);
    const auto learn = [](game::IPerk& perk) {
        while (perk.TryUpgradePerk())
            game::PerkProcessor::SavePerk(perk);
    };
    learn(*game::PerkProcessor::Get().PerkList().front());
    game::Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    const std::string before = has();
    const struct {
        const char *file, *path;
        engine::Json value;
    } days[] = {{"bp_defaults.json", "/battle_pass_list", engine::Json::array()},
                {"bp_defaults.json", "/pass_shop_items", engine::Json::array()},
                {"bp_defaults.json", "/battle_pass_list/0/stages", engine::Json::array()},
                {"bp_defaults.json", "/battle_pass_list/0/stages", engine::Json::array({engine::Json::object()})},
                {"bp_defaults.json", "/battle_pass_list/0/id", 9},
                {"config.json", "/collections/reward_chests/2/id", 77},
                {"config.json", "/data/menu_chest_slots", 1},
                {"config.json", "/collections/perk_model/0/name_perk", "other"},
                {"config.json", "/collections/perk_model/0/perk_levels", {{{"level", 1}, {"percent", 0.1}}}},
                {"arena_defaults.json", "/leagues", engine::Json::array()}};
    for (const auto& [file, path, value] : days) {
        SCOPED_TRACE(std::string(file) + path);
        Offer(78);
        const std::filesystem::path at = made.Path() / "content/config" / file;
        engine::Json content = engine::ParseJson(engine::Files::Get().Read(at).value(), file);
        content[engine::Json::json_pointer(path)] = value;
        engine::Files::Replace(at, engine::WriteJson(content));
        services::Publish(made.Path() / "content", made.Path() / "services");
        Start();
        game::SeasonPass::AddPoints(0);
        learn(*game::PerkProcessor::Get().PerkList().front());
        game::Saves::Get().Save();
        stage.Advance(engine::Seconds(1));
        stage.TakeErrors();
        Offer(79);
        Start();
        EXPECT_EQ(has(), before);
        stage.TakeErrors();
    }
}

// The player has bought the pass's golden line and reached ten stages. Then other passes are published. They begin only
// when his own pass has ended and paid its rewards.
TEST_F(ContentUpdateTest, ASeasonPassPaysItsReachedStagesWhenOthersArePublished) {
    constexpr int day = 24 * 3600;
    const auto state = [] {
        const BattlePassInstance& pass = *game::SeasonPass::Running();
        return std::to_string(pass.Id()) + ": " + std::to_string(pass.Level()) + "+" + std::to_string(pass.Points()) +
               (pass.Purchased() ? ", golden" : "");
    };
    const auto wealth = [] {
        return std::pair(game::MetaMoneyController::Get().DirectValue().ToLong(), game::UnitsCards::GetUnitCard(101));
    };
    game::SeasonPass::Running()->SetPurchased();
    game::SeasonPass::AddPoints(10 * game::SeasonPass::Running()->LevelPoints() + 5);
    game::Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    const std::string before = state();
    Offer(78);
    const std::filesystem::path file = made.Path() / "content/config/bp_defaults.json";
    engine::Json passes = engine::ParseJson(engine::Files::Get().Read(file).value(), "bp_defaults.json");
    for (engine::Json& pass : passes["battle_pass_list"]) {
        pass["id"] = pass["id"].get<int>() + 10;
        pass["stages"] = engine::Json::array({pass["stages"][1]});
    }
    for (engine::Json& product : passes["pass_shop_items"])
        product["id"] = product["id"].get<int>() + 10;
    engine::Files::Replace(file, engine::WriteJson(passes));
    services::Publish(made.Path() / "content", made.Path() / "services");
    for (int start = 0; start < 2; ++start) {
        Start();
        EXPECT_EQ(state(), before);
    }
    const auto [gold, cards] = wealth();
    stage.Restart(engine::Seconds(29 * day));
    WaitForMenu(stage);
    EXPECT_EQ(state(), "10: 1+0");
    EXPECT_GE(wealth().first, gold + 1'560);
    EXPECT_GE(wealth().second, cards + 20);
}

TEST_F(ContentUpdateTest, OwnedItemsMissingInPublishedDataUseTheShippedData) {
    constexpr int crossbow = 112, castle = 3;
    const std::int64_t chest = game::GetChestIdByType(game::ArenaChestCycle::Gold),
                       held = game::P::Get().config->FindChest(chest)->Gold;
    const auto id = static_cast<int>(game::P::Get().castlesConfig->MetaCastles[castle].Id);
    game::UnitsCards::AddUnitCard(crossbow, 5);
    game::MenuChests::Add(chest);
    game::Campaign::SetComplete(0);
    game::Saves::Get().PutInt("tutorial_arena_number", 99);
    game::Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    // The player has just won when his battery runs out.
    game::BattleManager::Get().StartBattle(game::BattleSettings::OfCampaign(castle));
    ASSERT_TRUE(stage.Until(game::BattleManager::IsRunning));
    stage.Advance(engine::Seconds(3));
    game::BattleManager::Get().GameOver(game::GameOverState::Win, game::GameOverStatus::GoalAchieved, 1);
    stage.Advance(engine::Seconds(0.3f));

    Offer(78);
    for (const char* record : {"army/Crossbow.json", "upgrades/CrossbowUpgrade.json"})
        ASSERT_TRUE(std::filesystem::remove(made.Path() / "content/records/units" / record));
    Change("castles.json", [](engine::Json& file) { file["meta_castles"].erase(castle); });
    Change("config.json", [&](engine::Json& file) {
        for (engine::Json& one : file["collections"]["reward_chests"])
            if (one["id"] == chest)
                one["id"] = 77;
    });
    Start();
    EXPECT_TRUE(game::Campaign::IsComplete(id));
    EXPECT_TRUE(game::MainGameData::Get().FindUnitOrBuildingModelById(crossbow)->IsOpenUnit());
    EXPECT_EQ(game::MenuChests::At(0)->Id, chest);
    EXPECT_EQ(game::MenuChests::At(0)->Gold, held);
}

// An unknown chest can come from other services' data, or from an older release.
TEST_F(ContentUpdateTest, AnUnknownChestIsReplacedByTheBestOfTheLeague) {
    const auto gold = [] { return game::MetaMoneyController::Get().DirectValue().ToLong(); };
    const std::int64_t before = gold(),
                       best =
                           game::P::Get().config->FindChest(game::GetChestIdByType(game::ArenaChestCycle::Royal))->Gold;
    game::OfferRewards::Get().Give({{game::Reward::ChestWithId, 77}});
    EXPECT_EQ(gold(), before + best);
}

// Saves keep waiting times and limits that were computed from these numbers, so correcting the numbers the next day
// would be too late.
TEST_F(ContentUpdateTest, NoMistypedNumberIsUsed) {
    const struct {
        const char *file, *path;
        std::int64_t value;
    } mistyped[] = {{"bp_defaults.json", "/battle_pass_list/0/time", 0},
                    {"bp_defaults.json", "/battle_pass_list/0/time", 2'000'000'000},
                    {"clans.json", "/warehouse/block_request_interval", 2'000'000'000},
                    {"clans.json", "/global_chat/send_message_interval", 2'000'000'000},
                    {"clans.json", "/perks/validate_interval", 0},
                    {"arena_defaults.json", "/win_chest_reset_time", 2'000'000'000},
                    {"arena_defaults.json", "/rating_limit_min", 2'000'000'000},
                    {"arena_defaults.json", "/leagues/1/points", 2'147'483'647},
                    {"referrals_defaults.json", "/invite_reward", 0}};
    for (const auto& [name, path, value] : mistyped) {
        Offer(77);
        const std::filesystem::path file = made.Path() / "services/content" / name;
        engine::Json content = engine::ParseJson(engine::Files::Get().Read(file).value(), name);
        content[engine::Json::json_pointer(path)] = value;
        engine::Files::Replace(file, engine::WriteJson(content));
        Start();
        EXPECT_THAT(stage.TakeErrors(),
                    testing::ElementsAre(testing::HasSubstr("downloaded " + std::string(name) + " is unusable")))
            << path;
    }
}

TEST_F(ContentUpdateTest, TheGameWorksWithEmptyPublishedFiles) {
    const std::filesystem::path config = made.Path() / "content/config";
    std::filesystem::create_directories(config);
    for (const auto& entry : std::filesystem::directory_iterator(stage.app->Options().content / "config"))
        engine::Files::Replace(config / entry.path().filename(), "{}");
    services::Publish(made.Path() / "content", made.Path() / "services");
    Backend().contentFolder = made.Path() / "services/content";
    Start();
    for (const std::string& error : stage.TakeErrors())
        EXPECT_NE(error.find("is unusable"), error.npos) << error;
    game::BattleManager::Get().StartBattle(game::BattleSettings::OfCampaign(0));
    EXPECT_TRUE(stage.Until(game::BattleManager::IsRunning));
}

TEST_F(ContentUpdateTest, EachReleaseHasItsOwnNumbers) {
    const std::string own = engine::Device::Get().Data().version;
    const auto craft = [this](const char* version) {
        Offer(77);
        engine::Files::Replace(made.Path() / "services/content/.version", version);
        Start();
        return Craft();
    };
    EXPECT_EQ(craft("0.9.0"), shipped) << "an older one's";
    EXPECT_EQ(craft(own.c_str()), 77);

    services::Withdraw(made.Path() / "services", own);
    Start();
    EXPECT_EQ(Craft(), shipped);
    Backend().script.Next("version/check", {{"$status", 503}});
    Start();
    EXPECT_EQ(Craft(), shipped) << "without a connection, too";
}

TEST_F(ContentUpdateTest, APublishedBattleWithoutAMapIsRefused) {
    for (const char* member : {"id_map", "spawn_preset_id"}) {
        Offer(77);
        const std::filesystem::path file = made.Path() / "services/content/castles.json";
        engine::Json castles = engine::ParseJson(engine::Files::Get().Read(file).value(), "castles.json");
        castles["meta_castles"][3][member] = 999;
        engine::Files::Replace(file, engine::WriteJson(castles));
        Start();
        EXPECT_NE(game::P::Get().castlesConfig->MetaCastles[3].MapId, 999);
        EXPECT_NE(game::P::Get().castlesConfig->MetaCastles[3].SpawnPresetId, 999);
        EXPECT_THAT(stage.TakeErrors(), testing::Contains(testing::HasSubstr("castle"))) << member;
    }
}

TEST_F(StartedGame, ARecordIsFoundByAPartOfItsName) {
    const auto& files = *QNGC::Feature<ZELKFilesFeature>();
    const auto find = [&](const char* bundle, const char* name) {
        const auto found = files.GetAssetFromBundleByName<game::InfoUnit>(bundle, name);
        return found ? found->idObject : 0;
    };
    EXPECT_EQ(find("units", "army/FIGHT"), 101);
    EXPECT_EQ(find("units", "Creep"), 301) << "not the brute, who lies in the folder of the creeps";
    EXPECT_EQ(find("units", "dragon"), 0);
    EXPECT_EQ(find("dragons", "fighter"), 0);
    EXPECT_FALSE(stage.TakeErrors().empty());
}

TEST_F(StartedGame, ARestoredBackupReportsTheNewPhonesModel) {
    engine::AppState::Get().Quit();
    stage.Frames();
    stage.Restart();  // a backup has restored the old phone's settings on a new one
    engine::PhoneScript().Next("device/data", {{"model", "new"}}, 0);
    WaitForMenu(stage);
    EXPECT_EQ(Servers::Get().own["res"], "new");
}

}  // namespace
}  // namespace framework
