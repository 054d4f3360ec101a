/*
 * Runs the app without a window for two screen sizes and prints a line with heap memory and draw
 * calls at chosen moments. `Phone` holds the running app and brings it to the menu; `Measure` then
 * goes through the windows, and `MeasureBattle` lets a campaign battle play itself. Both build
 * their own `Phone`, which is gone before the next one starts.
 */
#include <cstdio>
#include <malloc.h>
#include <string>
#include <utility>

#include "app/Classes.h"
#include "bench/game/Drawn.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/picture/AtlasPages.h"
#include "engine/picture/Renderer.h"
#include "engine/screen/Screen.h"
#include "framework/alerts/AlertController.h"
#include "framework/uikit/Window.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/SelfPlay.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tools/program/Gallery.h"

// Measures the memory that the game uses on a phone, including its pictures: megabytes allocated and not yet freed.
// Also counts the draw calls in a frame.
namespace {

constexpr int framesASecond = 60;

class Phone {
public:
    Phone(int width, int height)
        : app({.scene = "Start", .data = folder.Path(), .window = false}),
          services([] { return engine::Clock::Get().Utc(); }) {
        services::Join(app, services);
        // The renderer, the screen and the atlas pages get the size before the first scene is
        // loaded.
        engine::Renderer::Use(std::make_unique<engine::Renderer>(width, height));
        engine::Screen::Get().Resize(width, height);
        engine::AtlasPages::Get().FitScreen(width, height);
        engine::Scenes::Get().Load("Start");
        WaitFor("MenuScene");
        std::printf("%d x %d\n", width, height);
    }

    // The seconds are simulated: `Play(3)` runs 180 frames of 1/60 s.
    void Play(int seconds) {
        for (int i = 0; i < seconds * framesASecond; ++i)
            app.Frame(1.0f / framesASecond);
    }
    // Runs frames until the scene is there, then three more simulated seconds, so that a
    // measurement does not fall into its first frames.
    void WaitFor(const std::string& scene) {
        while (!engine::Scenes::Get().Named(scene))
            app.Frame(1.0f / framesASecond);
        Play(3);
    }
    // The counter in `Drawn` is never set back, so the draw calls of one frame are the difference
    // before and after it. The memory is read after that frame.
    void Tell(const char* when) {
        constexpr double megabyte = 1 << 20;
        const std::size_t before = Drawn::All().calls;
        app.Frame(1.0f / framesASecond);
        // glibc counts blocks from its arenas in `uordblks` and blocks with a mapping of their
        // own, usually the large ones, in `hblkhd`. Without the second number, large buffers would
        // be missing.
        const auto memory = mallinfo2();
        std::printf("  %-36s %5.0f MB %5zu draw calls\n", when,
                    static_cast<double>(memory.uordblks + memory.hblkhd) / megabyte, Drawn::All().calls - before);
        std::fflush(stdout);
    }

private:
    // The folder must stay declared before `app`: the app gets its path on construction, and
    // members are destroyed in reverse order, so the folder outlives the app.
    const engine::TempFolder folder;
    engine::App app;
    services::LocalServices services;
};

// Opens the windows one after another and destroys each before the next. What a later `Tell` shows
// on top of the earlier value is therefore what stayed allocated, not the open windows themselves.
void OpenAllScreens(Phone& phone) {
    for (const std::string& name : tools::AllWindows()) {
        engine::Object& screen = framework::Window::Open(name);
        if (auto* alert = screen.Get<framework::AlertController>())
            engine::DestroyNow(alert);  // without it, the screen shows its sample texts
        phone.Play(1);
        engine::DestroyNow(&screen);
    }
}

void Measure(int width, int height) {
    Phone phone(width, height);
    phone.Tell("menu, just started");
    engine::Object& barracks = framework::Window::Open("houses/Barracks");
    phone.Play(1);
    phone.Tell("barracks");
    engine::DestroyNow(&barracks);
    OpenAllScreens(phone);
    phone.Tell("all screens were opened");
    phone.Play(40);
    phone.Tell("half a minute later");
}

void MeasureBattle(int width, int height) {
    Phone phone(width, height);
    game::BattleManager::Get().StartBattle(game::BattleSettings::OfCampaign(0));
    // Self-play begins before the frames that bring up the battle scene. As `WaitFor` adds three
    // seconds, the first line shows a battle that is already under way.
    game::SelfPlay::Get().Begin();
    phone.WaitFor("GameScene");
    phone.Tell("battle");
    phone.Play(40);
    phone.Tell("half a minute later");
}

}  // namespace

int main() {
    app::RegisterClasses();
    for (const auto& [width, height] : {std::pair(1334, 750), std::pair(2340, 1080)}) {
        Measure(width, height);
        MeasureBattle(width, height);
    }
}
