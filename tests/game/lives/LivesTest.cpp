#include <algorithm>
#include <array>
#include <filesystem>
#include <iostream>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <set>

#include "engine/data/Base64.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/TempFolder.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "engine/web/Web.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/save/format/SaveCodec.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/progress/Saves.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "services/join/Join.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using engine::Seconds;
using framework::StartedGame;
using Names = std::set<std::string>;

constexpr int day = 24 * 3600;
// The crystals of a pack and the gold of a gift. Both are far more than the player gets in other ways, so that Check
// can count packs and gifts.
constexpr std::int64_t pack = 11'000, gift = 1'000'000;
constexpr const char* deedKey = "deed_";

bool Lacks(const Names& some, const Names& all) { return !std::ranges::includes(some, all); }

std::string Text(const Names& names) {
    std::string text;
    for (const std::string& name : names)
        text += name + " ";
    return text;
}

// The names of the things that the player has done in a saved castle, and of the deliveries that it has received.
Names DeedsOf(const std::optional<std::string>& bytes) {
    Names deeds;
    if (!bytes)
        return deeds;
    const framework::Save save = framework::BlowFishSaveCodec("9f3c27a1-castles-progress").DecodeSave({*bytes});
    const engine::JsonView data(save.Data());
    for (const auto& [index, part] : data["gm"]["save"].Items())
        for (const auto& [name, value] : part["data"].Items())
            if (name.starts_with(deedKey))
                deeds.emplace(name);
    for (const auto& [index, name] : data["ftrs"]["dlvrs"]["received"].Items())
        deeds.insert(name.Text());
    return deeds;
}

// A player with a phone, a tablet and one castle. He buys, fights and gets gifts, on one device at a time.
class Life {
public:
    explicit Life(std::uint32_t seed) : dice(seed) {
        Open(phone, 0);
        Saves::Get().PutInt("tutorial_arena_number", 99);
        Saves::Get().PutBoolean("is_tutorial_complete", true);
        framework::Register(phone);
        Saves::Get().Save();
        Pass(phone, 10);
        Open(tablet, 60);
    }

    void LiveOn() {
        constexpr std::array pauses{20, 3'600, 10 * 3'600, day, 3 * day, 29 * day};
        engine::Stage& device = Roll(2) == 0 ? phone : tablet;
        history += std::string("\n") + (&device == &phone ? "phone" : "tablet") + ", the cloud is ";
        mood = Roll(2) == 0 ? 0 : 1 + Roll(3);
        history += std::array{"well", "slow", "silent", "failing"}[mood];
        losesAnswers = Roll(3) == 0;
        if (losesAnswers)
            history += ", every second answer of the services is lost";
        if (Roll(4) == 0)
            SetClock(device);
        Open(device, static_cast<float>(pauses[Roll(Roll(4) == 0 ? 6 : 3)]));
        for (int i = Roll(3); i >= 0; --i)
            Act(device);
        Pass(device, static_cast<float>(Roll(40)));
        Answer(device);
        const int end = Roll(3);  // 0: the game is closed, 1: it stays in the background, 2: the battery is empty
        if (end == 0)
            engine::AppState::Get().Quit();
        if (end == 1)
            inBackground.insert(&device);
        if (Roll(5) == 0)
            CopyFiles(phoneData, backup.Path());
        if (Roll(5) == 0 && !fs::is_empty(backup.Path()))
            BuyTablet();
    }

    void Rest() {
        mood = 0;
        losesAnswers = false;
        inBackground.clear();
        for (int round = 0; round < 2; ++round)
            for (engine::Stage* device : {&phone, &tablet}) {
                Open(*device, 60);
                Pass(*device, 60);
                Answer(*device);
                Pass(*device, 10);
            }
    }

    void Check() const {
        EXPECT_EQ(CrystalController::Get().DirectValue().ToLong() / pack, packs) << "packs";
        EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong() / gift, gifts) << "gifts";
        EXPECT_EQ(Saves::Get().GetInt("count_all_fight"), battles) << "battles";
    }

    std::string history;

private:
    int Roll(int sides) { return static_cast<int>(dice() % static_cast<std::uint32_t>(sides)); }

    void Begin() {
        Join(engine::App::Get(), services);
        engine::Web& web = engine::Web::Get();
        web.local = [this, ask = std::move(web.local)](engine::WebRequest request, engine::Web::Done done) {
            const bool isLost = losesAnswers && ++requests % 2 == 0;
            ask(std::move(request), isLost ? [](const engine::WebAnswer&) {} : std::move(done));
        };
        const fs::path& data = engine::App::Get().Options().data;
        if (phoneData.empty())
            phoneData = data;
        engine::PhoneScript().Next("games/folder", cloud.Path().string(), 0);
        if (data != phoneData)
            engine::PhoneScript().Next("device/data", {{"id", "tablet " + std::to_string(tablets)}}, 0);
        const std::array<engine::Json, 4> answers{nullptr, {{"late", 4}}, "silent", 5};
        if (mood > 0)
            for (const char* call : {"games/list", "games/open", "games/commit"})
                engine::PhoneScript().Next(call, answers[mood], 0);
    }

    void SetClock(engine::Stage& device) {
        constexpr std::array jumps{-20 * 365 * day, -3 * day, -600, 600, 3 * day, 10 * 365 * day};
        const int jump = jumps[Roll(6)];
        history += ", its clock jumps by " + std::to_string(jump) + " seconds";
        device.utc += jump;
        wrong[&device] += jump;
    }

    // Copies everything except what belongs to the store, the cloud and the device itself.
    static void CopyFiles(const fs::path& from, const fs::path& to) {
        for (const auto& entry : fs::directory_iterator(to))
            if (entry.path().filename() != "phone")
                fs::remove_all(entry.path());
        for (const auto& entry : fs::directory_iterator(from))
            if (entry.path().filename() != "phone")
                fs::copy(entry.path(), to / entry.path().filename(), fs::copy_options::recursive);
    }

    // Replaces the tablet, but only if the cloud has everything that was done on it. The new tablet is set up from the
    // phone's backup, which may be old.
    void BuyTablet() {
        mood = 0;
        losesAnswers = false;
        inBackground.erase(&tablet);
        Open(tablet, 60);
        Pass(tablet, 30);
        Answer(tablet);
        auto& save = *framework::QNGC::Feature<framework::SaveFeature>();
        if (!save.IsSafeInCloud() || !save.Deliveries().All().empty())
            return;
        history += "\na new tablet is set up from the phone's backup";
        const fs::path data = tablet.app->Options().data;
        tablet.app.reset();
        CopyFiles(backup.Path(), data);
        ++tablets;
        Open(tablet, 60);
    }

    void Pass(engine::Stage& device, float seconds) {
        for (const double end = device.utc + seconds; device.utc < end && device.app;) {
            device.Frames();
            now = std::max(now, device.utc - wrong[&device]);
        }
    }

    void Open(engine::Stage& device, float pause) {
        now += pause;
        hasBought = false;
        const Seconds away(static_cast<float>(std::max(0.0, now - device.utc + wrong[&device])));
        if (inBackground.erase(&device) > 0)
            device.Away(away);
        else
            device.Restart(away);
        device.app->MakeCurrent();
        WaitForMenu(device);
        Pass(device, 3);
        Answer(device);
    }

    // The game also restarts by itself when the cloud has a later state of the castle.
    void WaitForMenu(engine::Stage& device) {
        for (int i = 0; i < 200 && !engine::Scenes::Get().Named("MenuScene"); ++i) {
            Pass(device, 1);
            Answer(device);
        }
        ASSERT_TRUE(engine::Scenes::Get().Named("MenuScene")) << history;
    }

    void Answer(engine::Stage& device) {
        const auto tap = [&](const char* path) {
            engine::Finger(*device.app).Tap(path);
            Pass(device, 1);
        };
        for (bool isAsked = true; isAsked;) {
            isAsked = false;
            if (!StartedGame::TextOf(device, "SaveRestore/Start/Panel/Ribbon/Title").empty()) {
                tap("SaveRestore/Start/Panel/Buttons/Yes");
                isAsked = true;
            }
            if (!StartedGame::TextOf(device, "SaveSelect/Panel/Ribbon/Title").empty()) {
                const Names here = DeedsOf(engine::Files::Read(device.app->Options().data / "main.state")),
                            there = InCloud();
                // A new tablet's backup may contain a castle that the player has already given up.
                EXPECT_TRUE((Lacks(here, there) && Lacks(there, here)) || tablets > 1)
                    << "a needless question" << history << "\nhere: " << Text(here) << "\nthere: " << Text(there);
                const bool takesCloud = Roll(2) == 0;
                history += takesCloud ? "; takes the cloud's castle" : "; keeps the device's castle";
                tap(takesCloud ? "SaveSelect/Panel/Items/Cloud/Face" : "SaveSelect/Panel/Items/Device/Face");
                tap("SaveSelect/Panel/Buttons/Yes");
                for (int i = 0; i < 200 && !engine::Scenes::Get().Named("MenuScene"); ++i)
                    Pass(device, 1);
                Pass(device, 3);
                isAsked = true;
            }
            for (const char* button : {"NewBadge/Content/Buttons/Back", "SeasonOver/Panel/Buttons/Yes",
                                       "Error/Panel/Buttons/Yes", "Award/Panel/Buttons/Yes"})
                if (!StartedGame::TextOf(device, std::string(button) + "/Title").empty()) {
                    tap(button);
                    isAsked = true;
                }
        }
    }

    Names InCloud() const {
        for (const auto& entry : fs::directory_iterator(cloud.Path())) {
            const engine::Json game = engine::ParseJson(engine::Files::Read(entry.path()).value_or("{}"), "a game");
            return DeedsOf(engine::FromBase64(game["bytes"].get<std::string>()));
        }
        return {};
    }

    void Act(engine::Stage& device) {
        WaitForMenu(device);
        const int what = Roll(5);
        // The player buys one pack at most each time he opens the game.
        if (what == 0 && !std::exchange(hasBought, true)) {
            history += "; buys a pack";
            const auto isRefused = std::make_shared<bool>(false);
            ShopUtil::Get().BuyProduct("com.castles.game.iap.cr100", {}, [isRefused](auto...) { *isRefused = true; });
            Pass(device, 1);
            packs += !*isRefused;
        } else if (what == 1) {
            history += "; gets a gift";
            ++gifts;
            dynamic_cast<services::Clans&>(services.Of("clans"))
                .warehouse.gifts.Put(
                    {.resourceId = -1, .requesterId = framework::ClanCore::Get().PlayerId(), .value = gift});
            framework::ClanCore::Get().Modules.Get<framework::Warehouse>()->TryToValidateWithServer(true);
        } else if (what == 2) {
            const bool isSeen = Roll(2) == 0;
            history += isSeen ? "; wins a battle" : "; wins a battle, and the game is killed";
            ArenaManager::Get().StartBattle();
            ASSERT_TRUE(device.Until(BattleManager::IsRunning, Seconds(60))) << history;
            ++battles;
            Pass(device, 2);
            BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved, 1);
            Pass(device, isSeen ? 5 : 0.3f);
            Open(device, 0);
        } else if (what == 3) {
            history += "; does something";
            Saves::Get().PutBoolean(deedKey + std::to_string(++deeds), true);
            Saves::Get().Save();
        } else {
            history += "; looks around";
        }
        Pass(device, static_cast<float>(Roll(10)));
        Answer(device);
    }

    std::mt19937 dice;
    double now = 1'900'000'000;
    bool hasBought = false, losesAnswers = false;
    int requests = 0;
    std::map<engine::Stage*, double> wrong;  // seconds by which each device's clock is ahead
    std::set<engine::Stage*> inBackground;
    int tablets = 1;
    fs::path phoneData;
    int mood = 0, packs = 0, gifts = 0, battles = 0, deeds = 0;
    const engine::TempFolder cloud, backup, folder;
    services::LocalServices services{[this] { return now; }, folder.Path()};
    engine::Stage phone{{.scene = "Start", .step = 0.1f}, [this] { Begin(); }};
    engine::Stage tablet{{.scene = "Start", .step = 0.1f}, [this] { Begin(); }};
};

// Every run plays the same lives, unless --gtest_shuffle is given. With it, --gtest_repeat=50 plays 200 different ones.
TEST(LivesTest, RandomPlayLosesAndRepeatsNothingAndAsksNoNeedlessQuestions) {
    constexpr int lives = 4, steps = 10;
    app::RegisterClasses();
    for (int i = 0; i < lives; ++i) {
        const auto seed = static_cast<std::uint32_t>(1 + testing::UnitTest::GetInstance()->random_seed() * lives + i);
        Life life(seed);
        for (int step = 0; step < steps && !testing::Test::HasFailure(); ++step)
            life.LiveOn();
        if (!testing::Test::HasFailure())
            life.Rest();
        life.Check();
        if (testing::Test::HasFailure()) {
            std::cout << "Seed " << seed << life.history << std::endl;
            return;
        }
    }
}

}  // namespace
}  // namespace game
