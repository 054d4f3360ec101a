#include <benchmark/benchmark.h>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"

namespace engine {
namespace {

class Bar : public Component {
public:
    void Describe(Archive& archive) override { archive("share", share)("width", width)("fill", fill); }
    float share = 1, width = 2;
    Ref<Object> fill;
};

class Soldier : public Component {
public:
    void Describe(Archive& archive) override {
        archive("speed", speed)("damage", damage)("health", health)("range", range)("side", side)("kind", kind);
        archive("offset", offset)("bar", bar)("flag", flag);
    }
    void OnUpdate() override { health -= 0.001f * static_cast<float>(damage); }
    float speed = 3, health = 100, range = 2;
    int damage = 4, side = 0;
    std::string kind = "archer";
    Vec2 offset;
    Ref<Bar> bar;
    Ref<Object> flag;
};

// Holds the soldier that the benchmarks copy.
class Barracks {
public:
    Barracks() {
        Soldier* soldier = model->Add<Soldier>();
        Object* bar = NewObject("Bar", model);
        Bar* health = bar->Add<Bar>();
        health->fill = NewObject("Fill", bar);
        soldier->bar = health;
        soldier->flag = NewObject("Flag", model);
        NewObject("Shadow", model);
    }

    App app{{.seed = 1}};
    Object* model = NewObject("Soldier", nullptr, false);
};

void CopyUnits(benchmark::State& state) {
    Barracks barracks;
    std::vector<Object*> army;
    for (auto _ : state) {
        for (int i = 0; i < 100; ++i)
            army.push_back(Instantiate(barracks.model, Vec3(1, 2)));
        state.PauseTiming();
        for (Object* soldier : army)
            DestroyNow(soldier);
        army.clear();
        barracks.app.Frame(0);
        barracks.app.Frame(0);
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * 100);
}
BENCHMARK(CopyUnits);

void CopyAndDestroyWakingUnits(benchmark::State& state) {
    Barracks barracks;
    barracks.model->SetActive(true);
    for (auto _ : state) {
        for (int i = 0; i < 100; ++i)
            Destroy(Instantiate(barracks.model, Vec3(1, 2)));
        barracks.app.Frame(0);
    }
    state.SetItemsProcessed(state.iterations() * 100);
}
BENCHMARK(CopyAndDestroyWakingUnits);

void FrameOf1000Units(benchmark::State& state) {
    Barracks barracks;
    barracks.model->SetActive(true);
    for (int i = 1; i < 1000; ++i)
        Instantiate(barracks.model);
    for (auto _ : state)
        barracks.app.Frame(0.016f);
}
BENCHMARK(FrameOf1000Units)->Unit(benchmark::kMicrosecond);

Task<> Sleep(float seconds) {
    while (true)
        co_await Seconds(seconds);
}

void FrameOf10000Sleepers(benchmark::State& state) {
    App app;
    for (int i = 0; i < 10'000; ++i)
        app.Start(Sleep(1e9));
    for (auto _ : state)
        app.Frame(0.016f);
    state.SetItemsProcessed(state.iterations() * 10'000);
}
BENCHMARK(FrameOf10000Sleepers)->Unit(benchmark::kMicrosecond);

void FrameInWhich10000TasksGoOn(benchmark::State& state) {
    App app;
    for (int i = 0; i < 10'000; ++i)
        app.Start(Sleep(0));
    for (auto _ : state)
        app.Frame(0.016f);
    state.SetItemsProcessed(state.iterations() * 10'000);
}
BENCHMARK(FrameInWhich10000TasksGoOn)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
