#include <benchmark/benchmark.h>
#include <chrono>
#include <string>

#include "app/Classes.h"
#include "engine/objects/Scenes.h"
#include "engine/stage/Stage.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "game/flow/Saves.h"

// What a frame of the menu costs, and one that saves a megabyte of progress: the difference is what a player may feel.
namespace {

void Frame(benchmark::State& state, bool saves) {
    app::RegisterClasses();
    engine::Stage stage({.scene = "Start"});
    stage.Until([] { return engine::Scenes::Get().Named("MenuScene") != nullptr; });
    stage.Frames(100);
    constexpr int entries = 10'000 - 100, size = 1 << 20;
    for (int i = 0; i < entries; ++i)
        game::Saves::Get().PutString("entry_" + std::to_string(i), std::string(size / entries - 16, 'x'));
    for (auto _ : state) {
        stage.Frames(20);  // the last save is on the disk
        const auto begin = std::chrono::steady_clock::now();
        if (saves)
            framework::QNGC::Feature<framework::SaveFeature>()->Save();
        stage.Frames(1);
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    }
}

BENCHMARK_CAPTURE(Frame, Ordinary, false)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Saves1MB, true)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
