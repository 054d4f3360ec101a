#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class SaveFeatureTest : public StartedGame {
public:
    void Close() {
        engine::AppState::Get().Quit();
        stage.Frames();
    }
    void Open() {
        stage.Restart();
        WaitForMenu(stage);
    }
    std::filesystem::path File(const char* name) const { return folder / name; }
    static void Damage(const std::filesystem::path& file) { std::ofstream(file) << R"({"gm": {"save": [)"; }
    static int Gold() { return game::Saves::Get().GetInt("gold"); }
    static void SetGold(int amount) { game::Saves::Get().PutInt("gold", amount); }

    const std::filesystem::path folder = stage.app->Options().data;
};

TEST_F(SaveFeatureTest, AClosedGameGoesOnWhereItWas) {
    EXPECT_TRUE(QNGC::Feature<SaveFeature>()->SaveManager()->IsFirstLaunch());
    SetGold(70);
    Close();
    Open();
    EXPECT_EQ(Gold(), 70);
    EXPECT_FALSE(QNGC::Feature<SaveFeature>()->SaveManager()->IsFirstLaunch());
    EXPECT_FALSE(QNGC::Feature<SaveFeature>()->SaveManager()->LaunchedOnNewDevice());
    EXPECT_EQ(QNGC::Feature<CoreDefaultsFeature>()->SessionsCount(), 1) << "back at once: the same session";

    SetGold(80);
    stage.Away(engine::Seconds(400));
    EXPECT_EQ(QNGC::Feature<CoreDefaultsFeature>()->SessionsCount(), 2);
    SetGold(90);
    Open();  // starts again after the system has killed the game
    EXPECT_EQ(Gold(), 80) << "it was saved when it went to the background";
}

TEST_F(SaveFeatureTest, TheCloudIsWrittenWhenThereIsSomethingNew) {
    const auto written = [this](float seconds) {
        stage.Advance(engine::Seconds(seconds));
        const auto& calls = engine::PhoneScript().calls;
        return std::ranges::count(calls, "games/commit", [](const engine::Json& call) { return call["call"]; });
    };
    const auto first = written(15);
    EXPECT_LE(first, 3) << "a new player's start saves many times";
    EXPECT_EQ(written(400), first) << "nothing is saved while the player does nothing";
    SetGold(70);
    for (int i = 0; i < 10; ++i)
        game::Saves::Get().Save();
    EXPECT_EQ(written(5), first + 1);
    EXPECT_EQ(written(900), first + 2) << "from time to time it gets the clocks, too";
}

TEST_F(SaveFeatureTest, ADamagedSaveCostsOneSessionAtMost) {
    SetGold(70);
    Close();
    Open();  // at its start, the game keeps a copy of the save that it could read
    for (const char* name : {"main.state", "main.state.lastvalidated"})
        EXPECT_EQ(std::filesystem::status(File(name)).permissions() & std::filesystem::perms(077),
                  std::filesystem::perms::none)
            << name << ": it contains the player's key";
    std::filesystem::create_hard_link(File("main.state.lastvalidated"), File("as it lies on the disk"));
    const auto copy = engine::Files::Get().Read(File("as it lies on the disk"));
    SetGold(80);
    game::Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    Close();
    Open();
    EXPECT_EQ(engine::Files::Get().Read(File("as it lies on the disk")), copy)
        << "the old copy stays whole until the new one is";
    SetGold(90);
    Close();
    Damage(File("main.state"));
    Open();
    EXPECT_EQ(Gold(), 80);
    EXPECT_TRUE(std::filesystem::exists(File("main.state.bad"))) << "somebody may still repair it";

    Close();
    Damage(File("main.state"));
    Damage(File("main.state.lastvalidated"));
    stage.Restart();
    stage.Advance(engine::Seconds(1.5f));
    Tap("SaveRestore/Start/Panel/Buttons/Yes");
    WaitForMenu(stage);
    EXPECT_EQ(Gold(), 80) << "the cloud has one, too";

    Close();
    Damage(File("main.state"));
    Damage(File("main.state.lastvalidated"));
    std::filesystem::rename(folder / "phone/games", folder / "phone/away");
    Open();
    EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "Castle damaged");
    Tap("Error/Panel/Buttons/Yes");
    EXPECT_EQ(TextOf("Ribbon/Title"), "") << "no news for who has lost his castle";
}

// The save can't be read, for example because somebody has once started the game as another user.
TEST_F(SaveFeatureTest, ASaveThatCannotBeReadIsNotWrittenOver) {
    Close();
    for (const char* name : {"main.state", "main.state.lastvalidated", "phone/games"})
        std::filesystem::remove_all(File(name));
    std::filesystem::create_directories(File("main.state/in the way"));  // a folder, which no user can read as a file
    Open();
    EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "Castle damaged");
    SetGold(80);
    Close();
    Open();
    EXPECT_EQ(Gold(), 80);
    EXPECT_TRUE(std::filesystem::exists(File("main.state.bad/in the way")));
}

TEST_F(SaveFeatureTest, AFullDiskKeepsTheLastSave) {
    SetGold(70);
    Close();
    Open();
    engine::PhoneScript().Next("games/commit", 5, 0);
    std::filesystem::create_directory(File("main.state.backup"));  // now the backup can't be written
    SetGold(80);
    QNGC::Feature<SaveFeature>()->Save();
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(stage.TakeErrors().empty());
    Open();
    EXPECT_EQ(Gold(), 70);

    SetGold(90);
    std::filesystem::remove(File("main.state.backup"));
    Close();
    Open();
    EXPECT_EQ(Gold(), 90) << "there is room again";
    stage.TakeErrors();
}

TEST_F(SaveFeatureTest, ADeletedSaveStaysDeleted) {
    LocalSaveStorage storage;
    const std::int64_t onItsWay = storage.Order();
    storage.ClearSaves();
    storage.Save(onItsWay, {"late"});
    EXPECT_FALSE(std::filesystem::exists(File("main.state")));

    SetGold(70);
    QNGC::Feature<SaveFeature>()->Save(
        SaveOptions().WithLocationFilters(SaveLocationFilters::Cloud).DoClearLocalSave());
    stage.Advance(engine::Seconds(1));
    Close();
    EXPECT_FALSE(std::filesystem::exists(File("main.state")));
}

TEST_F(SaveFeatureTest, DataOfANewerVersionStaysInTheSave) {
    const auto now = [] { return QNGC::Feature<SaveFeature>()->GenerateSave().BuildJson(); };
    engine::Json save = now(), added = engine::Json::object();
    for (const auto& [name, part] : save["ftrs"].items())
        if (part.is_object() && name != "line")
            part["of the next release"] = added[name] = {{"won", name}};
    save["ftrs"]["crdfts"]["orders"] = engine::Json::array();
    save["ftrs"]["clns"]["wrhs"]["of the next release"] = 7;
    save["ftrs"]["rt"].erase("rtdt");
    save["ftrs"]["rt"]["ltdt"] = "damaged";
    const engine::Json damaged = save["ftrs"]["rt"];
    Close();
    std::ofstream(File("main.state")) << save.dump();
    for (int start = 0; start < 2; ++start) {
        Open();
        save = now();
        for (const auto& [name, fields] : added.items())
            if (name != "rt")
                EXPECT_EQ(save["ftrs"][name]["of the next release"], fields) << name;
        EXPECT_EQ(save["ftrs"]["clns"]["wrhs"]["of the next release"], 7);
        EXPECT_EQ(save["ftrs"]["rt.bad"], damaged) << "somebody may still repair it";
        Close();
    }
    EXPECT_FALSE(stage.TakeErrors().empty());
}

TEST_F(SaveFeatureTest, DamagedPartsDoNotCostTheCastle) {
    SetGold(70);
    stage.Away(engine::Seconds(1000));
    const std::int64_t time = TimeModule::TotalTime();
    engine::Json save = QNGC::Feature<SaveFeature>()->GenerateSave().BuildJson();
    for (const auto& [name, part] : save["ftrs"].items())
        if (name != "line")
            part = "damaged";
    for (engine::Json& part : save["gm"]["save"])
        if (part["key"] != game::Saves::Get().SaveKey())
            part["data"] = {{"granted", "damaged"}};
    save["save_meta"] = {{"save_time", "damaged"}, {"cloud_save_timer", 1e300}};
    Close();
    std::ofstream(File("main.state")) << save.dump();
    Open();
    EXPECT_FALSE(stage.TakeErrors().empty()) << "the makers hear of it";
    EXPECT_EQ(Gold(), 70);
    EXPECT_GE(TimeModule::TotalTime(), time) << "chests open in time";
}

}  // namespace
}  // namespace framework
