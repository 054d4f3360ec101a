#include <benchmark/benchmark.h>

#include "engine/language/Format.h"
#include "engine/text/TextLayout.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

void FormatNumbers(benchmark::State& state) {
    const Culture& culture = Culture::Of("en-US");
    std::int64_t gold = 1234567;
    for (auto _ : state) {
        benchmark::DoNotOptimize(Format("{0:N0}", {++gold}, culture));
        benchmark::DoNotOptimize(Format("{0:0.##}{1}", {static_cast<double>(gold) / 1000, "k"}, culture));
        benchmark::DoNotOptimize(Format("{0:D2}:{1:D2}", {gold % 60, 5}, culture));
    }
    state.SetItemsProcessed(state.iterations() * 3);
}
BENCHMARK(FormatNumbers);

void SetChat(benchmark::State& state) {
    const TestRun run("content");
    TextStyle label, message;
    label.size = 18;
    message.size = 20;
    const std::string_view labels[] = {"Корвин из Янтаря", "12 min", "#1 204", "Lv. 7", "Reply", "Help"};
    const std::string_view said = "Who has archers to spare? My gate falls at noon \U0001F62C";
    for (auto _ : state)
        for (int entry = 0; entry < 60; ++entry) {
            for (const std::string_view text : labels)
                benchmark::DoNotOptimize(LayOut(text, label, {200, 30}));
            benchmark::DoNotOptimize(LayOut(said, message, {400, 0}));
        }
}
BENCHMARK(SetChat)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
