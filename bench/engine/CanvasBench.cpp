#include <benchmark/benchmark.h>
#include <string>
#include <vector>

#include "engine/all/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"
#include "tests/pictures/HiddenWindow.h"

namespace engine {
namespace {

constexpr float frame = 1 / 60.0f;

class Menu {
public:
    explicit Menu(int rowCount) : app({.seed = 1, .step = frame, .data = "/tmp/canvas-bench", .window = false}) {
        RegisterEngine();
        Scenes::Get().Load("Gallery");
        app.Frame(frame);
        list = Scenes::Get().FindObject("List/View/Rows");
        row = Assets::Get().LoadNow<Template>("templates/gallery/row");
        for (int i = 0; i < rowCount; ++i)
            AddRow(i);
        for (int i = 0; i < 10; ++i)
            app.Frame(frame);
    }

    Object* AddRow(int number) {
        Object* added = Instantiate(&row->Root(), list);
        added->Child("Name")->Get<Text>()->text = "Battle " + std::to_string(number);
        added->Child("Guard")->Get<Text>()->text = std::to_string(number) + " archers guard the wall";
        return added;
    }

    App app;
    Object* list = nullptr;
    Asset<Template> row;
};

void FrameOfAnIdleMenu(benchmark::State& state) {
    Menu menu(164);  // each row has six graphics
    for (auto _ : state)
        menu.app.Frame(frame);
    state.counters["graphics"] = static_cast<double>(Scenes::Get().FindAll<Graphic>().size());
}
BENCHMARK(FrameOfAnIdleMenu)->Unit(benchmark::kMicrosecond);

void FrameOfABattleScreen(benchmark::State& state) {
    Menu menu(45);
    tests::HiddenWindow window(1334, 750);  // SDL collects the draw calls until Read, so the drawing isn't measured
    if (!window.renderer)
        return state.SkipWithError("This machine has no graphics driver.");
    Renderer& renderer = *window.renderer;
    std::vector<Text*> numbers;
    std::vector<UiRect*> bars;
    for (Object* row : menu.list->Children()) {
        numbers.push_back(row->Child("Name")->Get<Text>());
        bars.push_back(row->Child("Icon")->Get<UiRect>());
    }
    int count = 0, drawCalls = 0;
    for (auto _ : state) {
        ++count;
        for (int i = 0; i < 10; ++i) {
            numbers[i]->text = std::to_string(count % 1000);
            bars[i]->position.x += count % 2 ? 1 : -1;
        }
        menu.app.Frame(frame);
        {
            Painter painter(renderer);
            Cameras::Get().onAllDrawn.Raise(painter);
            drawCalls = painter.DrawCalls();
            state.PauseTiming();
        }
        if (count % 50 == 0)  // seldom, because drawing may slow the next frame
            renderer.Read();
        state.ResumeTiming();
    }
    state.counters["draw calls"] = drawCalls;
    state.counters["graphics"] = static_cast<double>(Scenes::Get().FindAll<Graphic>().size());
}
BENCHMARK(FrameOfABattleScreen)->Unit(benchmark::kMicrosecond);

void OpenAScreenOf20Rows(benchmark::State& state) {
    Menu menu(0);
    for (auto _ : state) {
        std::vector<Object*> rows;
        for (int i = 0; i < 20; ++i)
            rows.push_back(menu.AddRow(i));
        menu.app.Frame(frame);
        state.PauseTiming();
        for (Object* row : rows)
            DestroyNow(row);
        menu.app.Frame(frame);
        menu.app.Frame(frame);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenAScreenOf20Rows)->Unit(benchmark::kMicrosecond);

// The work of a recycling list for each row that scrolls into view.
void ReuseARow(benchmark::State& state) {
    Menu menu(20);
    Object* away = NewObject("Away", menu.list->Parent(), false);
    int number = 0;
    for (auto _ : state) {
        Object* row = menu.list->Children().front();
        row->SetParent(away, Place::Local);
        row->SetParent(menu.list, Place::Local);
        row->Child("Name")->Get<Text>()->text = "Battle " + std::to_string(++number);
        state.PauseTiming();
        menu.app.Frame(frame);
        state.ResumeTiming();
    }
}
BENCHMARK(ReuseARow)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
