#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/all/RegisterEngine.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Zip.h"
#include "framework/backend/content/ContentFiles.h"
#include "game/common/P.h"
#include "game/data/BundleUtils.h"
#include "game/data/Classes.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/data/QuestsConfig.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUnit.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using testing::ElementsAre;

// A small configuration that the game accepts.
const std::string leanest = R"({"version": "newer",
    "collections": {"castle_ages_model": [{"count_workers": 1, "count_units": 1}],
        "perk_model": [{"perk_levels": [{}]}],
        "lock_upgrades_by_level_townhall": [{}], "bot_deck_pool_unit": [{}]},
    "data": {"castle_craft": 1, "menu_chest_slots": 1, "time_update_unit_slot": 60,
        "time_lose_game_when_pause_app": 60, "time_restart_game": 60,
        "offline_gold": {"time_craft": 60, "craft_gold": [{"gold_in_time": 1, "capacity": 1}]}}})";

class ContentFilesTest : public testing::Test {
protected:
    ContentFilesTest() {
        engine::RegisterEngine();
        RegisterData();
        content.Write("config/config.json", R"({"version": "shipped", "collections": {"reward_chests": [
            {"id": 1, "type": "royal", "$type": "ignored"}], "castle_ages_model": [{}], "perk_model": [{}],
            "lock_upgrades_by_level_townhall": [{}]},
            "data": {"offline_gold": {"time_craft": 60, "craft_gold": [{}]}}})");
        content.Write("config/castles.json",
                      R"({"meta_castles": [{"id": 7}], "arenas": [{}], "tutorials": [{"id": 1}]})");
        content.Write("config/ai_config.json", "{}");
        content.Write("config/arena_defaults.json", R"({"leagues": [{"league": 1, "id_arena_castle": [101]}]})");
        content.Write("config/player_nick.txt", "Rowan\n\nMira\n");
        content.Write("records/MainGameData.json",
                      R"({"type": "MainGameData", "unitsModelNames": ["Archer", "Drill", "Castle"],
                          "MapPlayerPresetData": "records/MapPlayerPresets"})");
        content.Write("records/MapPlayerPresets.json",
                      R"({"type": "MapPlayerPresetData", "mapPresetList": ["records/maps/Field"]})");
        content.Write("records/maps/Field.json", R"({"type": "MapPlayerPreset"})");
        content.Write("templates/maps/content_0.json", "{}");
        content.Write("records/units/army/SuperArcher.json", R"({"type": "InfoUnit", "idObject": 2})");
        content.Write("records/units/army/Archer.json", R"({"type": "InfoUnit", "idObject": 1})");
        stage = std::make_unique<engine::Stage>(engine::AppOptions{.content = content.Path()});
        framework::ContentFiles& files = framework::ContentFiles::Get();
        files.findDownloaded = [this](const std::string& name) -> std::optional<std::filesystem::path> {
            const std::filesystem::path file = downloads.Path() / name;
            return std::filesystem::exists(file) ? std::optional(file) : std::nullopt;
        };
        files.readDownloaded = [this](const std::string& name) {
            return engine::Files::Get().Read(downloads.Path() / name);
        };
    }

    std::string LoadedVersion() {
        LoadGameConfig();
        return P::Get().config->Version;
    }
    int LoadedArcher() {
        MainGameData::Get().LoadUnitsFromBundle();
        return MainGameData::Get().unitsModel().at(0)->idObject;
    }

    const engine::TempFolder content, downloads;
    std::unique_ptr<engine::Stage> stage;
};

TEST_F(ContentFilesTest, DownloadsAreUsedUnlessTheyAreDamaged) {
    EXPECT_EQ(LoadedVersion(), "shipped");
    EXPECT_EQ(P::Get().config->Collections.RewardChests[0].Type, ArenaChestCycle::Royal);
    EXPECT_TRUE(P::Get().config->Collections.RewardChests[0].CardsByDefault.empty());
    EXPECT_THAT(P::Get().playerNicknames, ElementsAre("Rowan", "Mira"));

    downloads.Write("config.json", leanest);
    EXPECT_EQ(LoadedVersion(), "newer");
    EXPECT_TRUE(P::Get().config->FindChest(1)) << "somebody may have won it yesterday";
    EXPECT_TRUE(stage->TakeErrors().empty());

    const struct {
        const char *text, *reason;
    } broken[] = {
        {R"({"version": "newer")", "config.json"},
        {"", "expected an object"},
        {"{}",
         "data.offline_gold.time_craft: expected 1 or more, found 0; data.offline_gold.craft_gold: expected at least "
         "one"},
        {R"({"version": "newer", "collections": {}, "data": {"castle_craft": "much"}})",
         "data.castle_craft: expected a whole number"},
        {R"({"version": "newer", "collections": {"reward_chests": [{"type": "Royal"}]}, "data": {}})",
         "reward_chests[0].type: Cannot unmarshal type ArenaChestCycle"},
        {R"({"version": "newer", "data": {"offline_gold": {"time_craft": 60, "craft_gold": [{}]}},
             "collections": {"castle_ages_model": [{}], "perk_model": [{}]}})",
         "lock_upgrades_by_level_townhall: expected at least one, found none"},
    };
    for (const auto& c : broken) {
        downloads.Write("config.json", c.text);
        EXPECT_EQ(LoadedVersion(), "shipped") << c.text;
        EXPECT_THAT(stage->TakeErrors(), ElementsAre(testing::HasSubstr(c.reason)));
    }
}

TEST_F(ContentFilesTest, DownloadsWithImpossibleNumbersAreRefused) {
    const struct {
        const char* path;
        engine::Json value;
    } nonsense[] = {
        {"/data/menu_chest_slots", -1},
        {"/data/menu_chest_slots", 2'000'000'000},
        {"/data/castle_craft", 0},
        {"/data/time_update_unit_slot", 0},
        {"/data/time_lose_game_when_pause_app", 0},
        {"/data/offline_gold/craft_gold/0/gold_in_time", -1},
        {"/collections/castle_ages_model/0/id", 2},
        {"/collections/castle_ages_model/0/count_units", 0},
        {"/collections/castle_ages_model/0/count_slots", -1},
        {"/collections/castle_ages_model/0/count_slots", 2'000'000'000},
        {"/collections/reward_chests", {{{"id", 1}, {"type", "wood"}, {"gold", -100}}}},
        {"/collections/reward_chests", {{{"id", 1}, {"type", "wood"}, {"rare_description", {{{"min_cards", -5}}}}}}},
        {"/collections/for_sale_units", {{{"rare", -1}, {"price", 1}, {"count_cards", 1}}}},
    };
    for (const auto& [path, value] : nonsense) {
        engine::Json config = engine::ParseJson(leanest, "config.json");
        config[engine::Json::json_pointer(path)] = value;
        downloads.Write("config.json", config.dump());
        EXPECT_EQ(LoadedVersion(), "shipped") << path << " " << value;
        EXPECT_EQ(stage->TakeErrors().size(), 1u);
    }
}

TEST_F(ContentFilesTest, DownloadsWithoutBattlesAreRefused) {
    for (const char* text : {"{}", R"({"meta_castles": [], "arenas": [{}]})", R"({"meta_castles": {}, "arenas": [{}]})",
                             R"({"meta_castles": [{"id": 8}]})"}) {
        downloads.Write("castles.json", text);
        LoadGameConfig();
        EXPECT_EQ(P::Get().castlesConfig->MetaCastles.at(0).Id, 7) << text;
        EXPECT_EQ(stage->TakeErrors().size(), 1u) << text;
    }
    downloads.Write("castles.json", R"({"meta_castles": [{"id": 8}], "arenas": [{}]})");
    LoadGameConfig();
    EXPECT_EQ(P::Get().castlesConfig->MetaCastles.at(0).Id, 8);
    EXPECT_TRUE(P::Get().castlesConfig->Tutorials.empty());
}

TEST_F(ContentFilesTest, QuestsAreLoadedFromTheirOwnBundle) {
    const auto quests = [](const char* block) {
        return R"({"type": "QuestsConfig", "blockConfigs": [{"id": ")" + std::string(block) + R"("}]})";
    };
    const auto read = [] {
        const auto config = BundleUtils::GetAsset<QuestsConfig>(BundleKeys::quests, AssetKeys::questsConfig);
        return config ? config->blockConfigs.at(0).id : "none";
    };
    content.Write("records/quests/QuestsConfig.json", quests("shipped"));
    EXPECT_FALSE(BundleUtils::GetAsset<QuestsConfig>(AssetKeys::questsConfig)) << "nobody has asked for them yet";
    BundleUtils::Init();
    EXPECT_TRUE(BundleUtils::GetAsset<QuestsConfig>(AssetKeys::questsConfig));
    EXPECT_FALSE(BundleUtils::GetAsset<InfoUnit>(AssetKeys::questsConfig));
    EXPECT_EQ(read(), "shipped");

    BundleUtils::ClearLoadedBundles();
    downloads.Write("quests", engine::PackZip({{"questsconfig.asset", quests("newer")}}));
    EXPECT_EQ(read(), "newer");
    for (const std::string& broken : {std::string("no archive"), engine::PackZip({{"readme.txt", "soon"}})}) {
        BundleUtils::ClearLoadedBundles();
        downloads.Write("quests", broken);
        EXPECT_EQ(read(), "shipped");
        EXPECT_EQ(stage->TakeErrors().size(), 1u);
    }
}

// Two devices may fight each other only if their data has the same digest.
TEST_F(ContentFilesTest, EqualDataHasAnEqualDigest) {
    const auto digest = [] { return framework::ContentFiles::Get().DigestOf({"config.json", "units", "maps"}); };
    const std::string shipped = digest();
    const auto textOf = [this](const char* file) { return *engine::Files::Get().Read(content.Path() / file); };
    const std::string archer = textOf("records/units/army/Archer.json");
    const std::string super = textOf("records/units/army/SuperArcher.json");
    downloads.Write("config.json", textOf("config/config.json"));
    downloads.Write("units", engine::PackZip({{"army/SuperArcher.json", super}, {"army/Archer.json", archer}}));
    EXPECT_EQ(digest(), shipped);
    downloads.Write("units", engine::PackZip({{"army/SuperArcher.json", archer}, {"army/Archer.json", archer}}));
    EXPECT_NE(digest(), shipped);
}

TEST_F(ContentFilesTest, ABrokenBundleLeavesTheShippedRecords) {
    EXPECT_EQ(LoadedArcher(), 1);

    const std::string archer = R"({"type": "InfoUnit", "idObject": 9, "upgradableParam": {"HP": 50}})";
    const auto upgrade = [](const char* whom, const char* hp) {
        return std::string(R"({"type": "InfoUpgrade", "unitsUpgradeRef": [")") + whom +
               R"("], "upgradeParam": [{"upgradeProperties": {"HP": ")" + hp + R"("}}]})";
    };
    const std::string castle = R"({"type": "InfoBuilding", "categorySpawnObject": "Castle", "upgradeRef": "Drill"})";
    downloads.Write("units",
                    engine::PackZip({{"assets/army/superarcher.asset", R"({"type": "InfoUnit", "idObject": 8})"},
                                     {"assets/army/archer.asset", archer},
                                     {"assets/drill.asset", upgrade("Archer", "2,5")},
                                     {"assets/castle.asset", castle}}));
    EXPECT_EQ(LoadedArcher(), 9);
    EXPECT_TRUE(MainGameData::Get().FindUpgradeContainsIdUnit(9)) << "found by its own name, not by the archive's";
    EXPECT_TRUE(stage->TakeErrors().empty());

    const struct {
        const char* what;
        std::string bytes;
    } broken[] = {
        {"no archive", "no archive"},
        {"nothing in it", engine::PackZip({{"readme.txt", "soon"}})},
        {"a wrong type", engine::PackZip({{"archer.asset", R"({"type": "InfoUnit", "idObject": "nine"})"}})},
        {"no number",
         engine::PackZip(
             {{"archer.asset", archer}, {"drill.asset", upgrade("Archer", "more")}, {"castle.asset", castle}})},
        {"nobody to upgrade",
         engine::PackZip({{"archer.asset", archer}, {"drill.asset", upgrade("Golem", "5")}, {"castle.asset", castle}})},
        {"no castle", engine::PackZip({{"archer.asset", archer}, {"drill.asset", upgrade("Archer", "5")}})},
        {"no template",
         engine::PackZip({{"archer.asset", R"({"type": "InfoUnit", "idObject": 9, "spawnObjectRef": "templates/gone",
                                               "upgradableParam": {"HP": 50}})"},
                          {"drill.asset", upgrade("Archer", "5")},
                          {"castle.asset", castle}})},
    };
    for (const auto& c : broken) {
        downloads.Write("units", c.bytes);
        EXPECT_EQ(LoadedArcher(), 1) << c.what;
        EXPECT_THAT(stage->TakeErrors(), testing::Contains(testing::HasSubstr("Failed to load AssetBundle!")))
            << c.what;
    }
}

}  // namespace
}  // namespace game
