#include <benchmark/benchmark.h>
#include <chrono>
#include <string>
#include <thread>

#include "app/Classes.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Scenes.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "game/progress/Saves.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"

// Measures the slowest of ten frames of the menu: when nothing is saved, and when the game begins to save a megabyte in
// the first frame. The difference is what a player may notice.
namespace {

using Time = std::chrono::steady_clock;

void Frame(benchmark::State& state, bool saves) {
    app::RegisterClasses();
    const engine::TempFolder folder;
    engine::App app({.scene = "Start", .data = folder.Path(), .window = false});
    services::LocalServices services([] { return engine::Clock::Get().Utc(); });
    services::Join(app, services);
    engine::Scenes::Get().Load("Start");
    constexpr float step = 1 / 60.0f;
    while (!engine::Scenes::Get().Named("MenuScene"))
        app.Frame(step);
    constexpr int entries = 9'900, size = 1 << 20;
    for (int i = 0; i < entries; ++i)
        game::Saves::Get().PutString("entry_" + std::to_string(i), std::string(size / entries - 16, 'x'));
    for (auto _ : state) {
        double dearest = 0;
        for (int frame = 0; frame < 10; ++frame) {
            const auto begin = Time::now();
            if (saves && frame == 0)
                framework::QNGC::Feature<framework::SaveFeature>()->Save();
            app.Frame(step);
            dearest = std::max(dearest, std::chrono::duration<double>(Time::now() - begin).count());
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        state.SetIterationTime(dearest);
    }
}

BENCHMARK_CAPTURE(Frame, Ordinary, false)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(50);
BENCHMARK_CAPTURE(Frame, Saves1MB, true)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(50);

}  // namespace
