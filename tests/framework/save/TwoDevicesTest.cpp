#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <gtest/gtest.h>
#include <iostream>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <set>

#include "app/Classes.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Base64.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/alerts/AlertController.h"
#include "framework/alerts/IAlertControllerFactory.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/alerts/SaveRestoreAlert.h"
#include "framework/save/alerts/SaveSelectAlert.h"
#include "framework/save/cloud/SocialFeature.h"
#include "framework/save/interfaces/ISaveable.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

namespace fs = std::filesystem;
using Deeds = std::set<std::string>;

constexpr const char* salt = "a castle";

bool Has(const Deeds& all, const Deeds& some) { return std::ranges::includes(all, some); }
Deeds Lost(const Deeds& before, const Deeds& now, const Deeds& givenUp) {
    Deeds lost;
    std::ranges::copy_if(before, std::inserter(lost, lost.end()),
                         [&](const std::string& deed) { return !now.contains(deed) && !givenUp.contains(deed); });
    return lost;
}
std::string Text(const Deeds& deeds) {
    std::string text;
    for (const std::string& deed : deeds)
        text += deed + " ";
    return text;
}

Deeds DeedsOf(const std::optional<std::string>& bytes) {
    Deeds deeds;
    if (!bytes || bytes->empty())
        return deeds;
    const Save save = BlowFishSaveCodec(salt).DecodeSave({*bytes});
    for (const auto& [index, part] : engine::JsonView(save.Data())["gm"]["save"].Items())
        for (const auto& [number, deed] : part["data"].Items())
            deeds.insert(deed.Text());
    return deeds;
}

// A small game that contains only what saves need.
class Content {
public:
    Content() {
        for (const auto& entry : fs::directory_iterator(fs::absolute("content")))
            if (entry.path().filename() != "scenes")
                fs::create_symlink(entry.path(), folder.Path() / entry.path().filename());
        engine::Files::Replace(folder.Path() / "scenes/Small.json", R"({"objects": [
            {"name": "Framework", "components": [{"type": "GCBehaviour", "config": "small/Config"}]},
            {"name": "Alerts", "components": [{"type": "UiRect"}]}]})");
        engine::Files::Replace(folder.Path() / "small/Config.json", R"({"type": "GCConfig",
            "Chronometer": {"Enabled": true, "timeModuleParams": {"url": "local://time/api/gettime"}},
            "Save": {"salt": ")" + std::string(salt) + R"("}, "Social": {"AndroidEnabled": true}})");
    }
    const engine::TempFolder folder;
};

// What the player gave up when he had to choose a castle: things that he had done on a device, and whole castles in the
// cloud.
struct GivenUp {
    Deeds onDevices;
    std::set<Deeds> inCloud;
};

class Device : public ISaveable,
               public IAlertControllerFactory,
               public engine::Referable,
               public IAppRestartController {
public:
    Device(const Content& content, std::string name, const fs::path& account, GivenUp& givenUp)
        : name(std::move(name)),
          account(account),
          givenUp(givenUp),
          stage({.scene = "Small", .step = 0.1f, .content = content.folder.Path()}, [this] { Begin(); }) {}

    std::string SaveKey() const override { return "castle"; }
    engine::Json ToSaveData() override { return deeds; }
    AlertController* GetController(const Alert& alert) override {
        const Deeds there = InCloud(account);
        if (const auto* select = dynamic_cast<const SaveSelectAlert*>(&alert)) {
            EXPECT_FALSE(Has(Here(), there)) << name << " is asked about its own earlier state";
            EXPECT_FALSE(Has(there, Here())) << name << " is asked about what has become of its castle";
            question = {select->LocalSelectedHandler, select->CloudSelectedHandler, there};
        } else if (const auto* restore = dynamic_cast<const SaveRestoreAlert*>(&alert)) {
            question = {restore->CancelHandler, restore->AcceptHandler, there};
        }
        shown = engine::NewObject("Question")->Add<AlertController>();
        return shown.Get();
    }
    void TryToRestartGame() override { engine::AppState::Get().Restart(); }

    static Deeds InCloud(const fs::path& account) {
        for (const auto& entry : fs::directory_iterator(account)) {
            const engine::Json game = engine::ParseJson(engine::Files::Read(entry.path()).value_or(""), "a game");
            return DeedsOf(engine::FromBase64(game["bytes"].get<std::string>()));
        }
        return {};
    }
    Deeds Here() const { return isOpen ? deeds : DeedsOf(engine::Files::Read(file)); }

    void Do(std::string deed) {
        stage.app->MakeCurrent();
        deeds.insert(std::move(deed));
        QNGC::Feature<SaveFeature>()->SaveManager()->Save(SavePriority::Important);
    }
    void Wait(float seconds) {
        stage.app->MakeCurrent();
        stage.Advance(engine::Seconds(seconds));
    }
    void Answer(bool takesCloud) {
        stage.app->MakeCurrent();
        const Question answered = *std::exchange(question, {});
        givenUp.onDevices.merge(takesCloud ? Here() : Deeds(answered.there));
        if (!takesCloud)
            givenUp.inCloud.insert(answered.there);
        (takesCloud ? answered.onCloud : answered.onDevice)();
        engine::Destroy(shown->Owner());
    }

    struct Question {
        foundation::Block<> onDevice, onCloud;
        Deeds there;
    };

    const std::string name;
    fs::path account, file;
    GivenUp& givenUp;
    Deeds deeds;
    std::optional<Question> question;
    engine::Ref<AlertController> shown;
    std::vector<std::pair<const char*, engine::Json>> troubles;  // faults of the phone's services at the next start
    bool isOpen = false;
    int castles = 0;
    engine::Stage stage;

private:
    void Begin() {
        file = engine::App::Get().Options().data / "main.state";
        isOpen = false;
        question.reset();
        engine::PhoneScript().Next("games/folder", account.string(), 0);
        for (const auto& [call, answer] : std::exchange(troubles, {}))
            engine::PhoneScript().Next(call, answer);
        engine::App::Get().Start(Run());
    }
    engine::Task<> Run() {
        co_await engine::Until([] { return QNGC::IsInternalInitiated(); });
        FeaturesInitOptions options;
        options.AlertControllerFactories = {std::shared_ptr<IAlertControllerFactory>(this, [](auto*) {})};
        options.AlertsRoot = engine::Scenes::Get().Find<engine::UiRect>();
        options.AppRestartController = this;
        co_await QNGC::Initialize(std::move(options));
        SaveFeature& save = *QNGC::Feature<SaveFeature>();
        const Deeds before = Here();
        const engine::Json* saved = save.SaveManager()->GetSaveDataByKey(SaveKey());
        deeds = saved ? saved->get<Deeds>() : Deeds{name + "'s castle " + std::to_string(++castles)};
        EXPECT_EQ(Text(Lost(before, deeds, givenUp.onDevices)), "") << "lost on " << name;
        save.SaveManager()->AddSaveable(this);
        save.PostInit();
        save.SaveManager()->Save(SavePriority::Default);  // as the game does when it has started
        isOpen = true;
        const auto leave = [&save] { save.Save(SaveOptions().WithOnExit()); };
        const auto quit = engine::AppState::Get().onQuit.Subscribe(leave);
        const auto pause = engine::AppState::Get().onPause.Subscribe([&](bool isPaused) {
            if (isPaused)
                leave();
        });
        for (;;) {
            co_await engine::NextFrame();
            save.Tick(engine::App::Get().Options().step);
        }
    }
};

class TwoDevicesTest : public testing::Test {
public:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    const Content content;
    const engine::TempFolder his, hers;
    GivenUp givenUp;
};

// The phone's game is never closed, and the tablet's is killed when the battery is empty.
TEST_F(TwoDevicesTest, TakingTurnsOnPhoneAndTabletNeedsNoQuestions) {
    constexpr float halfADay = 12 * 3600;
    Device phone(content, "phone", his.Path(), givenUp), tablet(content, "tablet", his.Path(), givenUp);
    phone.Wait(3);
    tablet.stage.Restart();
    tablet.Wait(1);
    ASSERT_TRUE(tablet.question) << "welcome back";
    tablet.Answer(true);
    tablet.Wait(3);
    Deeds all = phone.deeds;
    for (int day = 0; day < 4; ++day)
        for (Device* device : {&phone, &tablet}) {
            if (device == &phone)
                phone.stage.Away(engine::Seconds(halfADay));
            else
                tablet.stage.Restart(engine::Seconds(halfADay));
            device->Wait(3);
            const std::string deed = "day " + std::to_string(day) + " " + device->name;
            EXPECT_FALSE(device->question) << deed;
            EXPECT_EQ(device->deeds, all) << deed;
            all.insert(deed);
            device->Do(deed);
            device->Wait(5);
        }
    EXPECT_EQ(Device::InCloud(his.Path()), all);
}

TEST_F(TwoDevicesTest, APlayerWhoSignsInDuringTheGameIsAskedThen) {
    Device tablet(content, "tablet", hers.Path(), givenUp);
    tablet.Wait(3);
    Device phone(content, "phone", his.Path(), givenUp);
    phone.Wait(3);
    tablet.account = his.Path();
    tablet.troubles = {{"games/signIn", "not now"}};
    tablet.stage.Restart(engine::Seconds(30 * 24 * 3600));
    tablet.Wait(3);
    tablet.Do("something on the old tablet");
    tablet.Wait(3);
    EXPECT_FALSE(tablet.question);
    engine::App::Get().Start([]() -> engine::Task<> { co_await QNGC::Feature<SocialFeature>()->Authenticate(); }());
    tablet.Wait(3);
    ASSERT_TRUE(tablet.question);
    EXPECT_EQ(Device::InCloud(his.Path()), phone.deeds) << "until he has chosen";
    tablet.Answer(true);
    tablet.Wait(3);
    EXPECT_EQ(tablet.deeds, phone.deeds);
}

// The tablet has an older version of the game. It changes the castle, but leaves the SaveLine as it was, or saves none.
TEST_F(TwoDevicesTest, ChangesByAnOlderGameOnAnotherDeviceAreNoticed) {
    Device phone(content, "phone", his.Path(), givenUp);
    phone.Wait(3);
    phone.Do("one");
    phone.Wait(3);
    const fs::path game = fs::directory_iterator(his.Path())->path();
    const BlowFishSaveCodec codec(salt);
    for (const bool knowsLines : {true, false}) {
        engine::Json slot = engine::ParseJson(*engine::Files::Read(game), "a game");
        engine::Json save = codec.DecodeSave({*engine::FromBase64(slot["bytes"].get<std::string>())}).BuildJson();
        const int later = save["save_meta"]["save_time"].get<int>() + 1'000;
        save["save_meta"]["save_time"] = later;
        save["gm"]["deviceId"] = "an old tablet";
        engine::Json& deeds = save["gm"]["save"][0]["data"];
        if (knowsLines)
            deeds.push_back("played there");
        else
            save["ftrs"].erase("line"), deeds = {"an old castle"};
        slot["description"] = "Save v2.0;time:" + std::to_string(later);
        slot["bytes"] = engine::ToBase64(codec.EncodeSave(Save(save.dump())).EncodedData);
        engine::Files::Replace(game, slot.dump());
        phone.stage.Away(engine::Seconds(10'000));
        phone.Wait(3);
        EXPECT_EQ(phone.question.has_value(), !knowsLines) << "without a line it is somebody else's";
        EXPECT_EQ(Text(phone.deeds), "one phone's castle 1 played there ");
    }
}

// Random cases with a phone and a tablet, the accounts of the player and his sister, and a cloud that often fails.
TEST_F(TwoDevicesTest, NoCastleIsLostUnlessThePlayerGivesItUp) {
    constexpr int orders = 200, steps = 20;
    const engine::Json moods[] = {5, "silent", "lost", "empty", {{"late", 3}}};
    int questions = 0;
    for (int order = 0; order < orders && !HasFailure(); ++order) {
        std::mt19937 dice(order);
        const auto roll = [&](int sides) { return static_cast<int>(dice() % sides); };
        std::string history = "order " + std::to_string(order);
        const engine::TempFolder his, hers;
        givenUp = {};
        Device phone(content, "phone", his.Path(), givenUp), tablet(content, "tablet", his.Path(), givenUp);
        std::map<fs::path, Deeds> inCloud;
        for (int step = 0; step < steps && !HasFailure(); ++step) {
            const bool isPhone = roll(2) == 0;
            Device &device = isPhone ? phone : tablet, &other = isPhone ? tablet : phone;
            history += "\n" + std::to_string(step) + " " + device.name + ": ";
            float seconds = std::pow(10.0f, static_cast<float>(roll(400)) / 100 - 2);
            const int what = roll(10);
            if (device.question && roll(3) > 0) {
                const bool takesCloud = roll(2) == 0;
                history += takesCloud ? "takes the cloud's castle" : "takes the device's castle";
                ++questions;
                device.Answer(takesCloud);
            } else if (what < 4 && device.isOpen && !device.question) {
                history += "does " + std::to_string(step);
                device.Do(std::to_string(step));
            } else if (what < 6) {
                const char* call = std::array{"games/list", "games/open", "games/read", "games/commit"}[roll(4)];
                const engine::Json& mood = moods[roll(5)];
                history += std::string(call) + " " + mood.dump();
                device.stage.app->MakeCurrent();
                engine::PhoneScript().Next(call, mood);
                device.troubles.push_back({call, mood});
            } else if (what < 9) {
                history += what == 6 ? "is closed" : what == 7 ? "is killed" : "changes the account";
                device.stage.app->MakeCurrent();
                if (what == 8)
                    device.account = device.account == his.Path() ? hers.Path() : his.Path();
                if (what == 6) {
                    engine::AppState::Get().Quit();
                    device.stage.Frames();
                }
                device.stage.Restart(engine::Seconds(static_cast<float>(roll(100'000))));
            }
            history += ", " + std::to_string(seconds) + " s";
            device.Wait(seconds);
            other.stage.Away(engine::Seconds(seconds));
            for (const fs::path& account : {his.Path(), hers.Path()}) {
                const Deeds now = Device::InCloud(account);
                if (!givenUp.inCloud.contains(inCloud[account]))
                    EXPECT_EQ(Text(Lost(inCloud[account], now, {})), "") << "lost in the cloud";
                inCloud[account] = now;
            }
            for (const Device* each : {&phone, &tablet})
                history += "\n   " + each->name + (each->question ? " asks" : "") + ": " + Text(each->Here()) + "; " +
                           (each->account == his.Path() ? "his" : "her") + " cloud: " + Text(inCloud[each->account]);
            if (HasFailure())
                std::cout << history << "\n";
        }
    }
    EXPECT_GT(questions, orders / 10);
}

}  // namespace
}  // namespace framework
