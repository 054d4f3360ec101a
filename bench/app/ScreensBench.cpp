#include <algorithm>
#include <benchmark/benchmark.h>
#include <ctime>
#include <string>
#include <vector>

#include "app/Classes.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/screen/Screen.h"
#include "framework/alerts/AlertController.h"
#include "framework/uikit/Window.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tools/program/Gallery.h"

// Measures the slowest frame while a screen opens for the first time in a game. Players would notice more than 100 ms.
// "menu" is a frame without a new screen. Only the work of the game's own thread counts, so other programs hardly
// matter.
namespace {

constexpr float step = 1 / 60.0f;

class Game {
public:
    Game()
        : app({.scene = "Start", .data = folder.Path(), .window = false}),
          services([] { return engine::Clock::Get().Utc(); }) {
        services::Join(app, services);
        engine::Screen::Get().Resize(1334, 750);
    }

    void OpenMenu() {
        engine::Scenes::Get().Load("Start");
        while (!engine::Scenes::Get().Named("MenuScene"))
            app.Frame(step);
        for (int i = 0; i < 60; ++i)
            app.Frame(step);
    }
    double Frame() {  // returns the seconds of work that the frame took
        const double begin = Worked();
        app.Frame(step);
        return Worked() - begin;
    }
    static double Worked() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    }

private:
    const engine::TempFolder folder;
    engine::App app;
    services::LocalServices services;
};

void Open(benchmark::State& state, const std::string& name) {
    for (auto _ : state) {
        Game game;
        game.OpenMenu();
        state.counters["menu"] = 1000 * std::min({game.Frame(), game.Frame(), game.Frame()});
        const double begin = Game::Worked();
        engine::Object& screen = framework::Window::Open(name);
        if (auto* alert = screen.Get<framework::AlertController>())
            engine::DestroyNow(alert);  // without it, the screen shows its sample texts
        double dearest = Game::Worked() - begin + game.Frame();
        for (int i = 0; i < 20; ++i)
            dearest = std::max(dearest, game.Frame());
        state.SetIterationTime(dearest);
    }
}

std::vector<std::string> AllScreens() {
    const Game game;
    return tools::AllWindows();
}

}  // namespace

int main(int count, char** words) {
    app::RegisterClasses();
    for (const std::string& name : AllScreens())
        benchmark::RegisterBenchmark(name.c_str(), Open, name)
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(1);
    benchmark::Initialize(&count, words);
    benchmark::RunSpecifiedBenchmarks();
}
