#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/data/JsonText.h"
#include "engine/data/Records.h"

namespace engine {
namespace {

struct Save {
    struct Building {
        void Describe(Archive& archive) {
            archive("id", id)("level", level)("place", place)("name", name)("busy", busy);
        }
        int id = 0, level = 0;
        Vec2 place;
        std::string name;
        bool busy = false;
    };
    void Describe(Archive& archive) { archive("buildings", buildings); }
    std::vector<Building> buildings;
};

// A save of about 1 MB.
std::string LargeSave() {
    Save save;
    for (int i = 0; i < 13'000; ++i)
        save.buildings.push_back({i, i % 7, {i * 0.1f, -3}, "Watchtower " + std::to_string(i), i % 2 == 0});
    return WriteJson(WriteRecord(save));
}

void ReadSave(benchmark::State& state) {
    const std::string text = LargeSave();
    for (auto _ : state) {
        Save save;
        ReadRecord(ParseJson(text, "save"), save, "save");
        benchmark::DoNotOptimize(save);
    }
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}
BENCHMARK(ReadSave)->Unit(benchmark::kMillisecond);

void WriteSave(benchmark::State& state) {
    Save save;
    ReadRecord(ParseJson(LargeSave(), "save"), save, "save");
    for (auto _ : state)
        benchmark::DoNotOptimize(WriteJson(WriteRecord(save)));
}
BENCHMARK(WriteSave)->Unit(benchmark::kMillisecond);

void ReadBroadObject(benchmark::State& state) {
    Json tree;
    for (int i = 0; i < 5'000; ++i)
        tree.emplace("key" + std::to_string(i), i);
    const std::string text = WriteJson(tree);
    for (auto _ : state)
        benchmark::DoNotOptimize(ParseJson(text, "broad"));
}
BENCHMARK(ReadBroadObject)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
