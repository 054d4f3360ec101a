#include <benchmark/benchmark.h>
#include <type_traits>
#include <vector>

#include "engine/base/Random.h"
#include "engine/core/App.h"
#include "engine/map/SightCircle.h"
#include "engine/map/SightGrid.h"
#include "engine/objects/Instantiate.h"
#include "engine/paths/Ground.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/NavObstacle.h"
#include "engine/paths/NavSurface.h"
#include "engine/paths/PathFinder.h"

namespace engine {
namespace {

constexpr Vec2 mapSize{200, 100};

struct Town {
    Town() {
        for (int i = 0; i < 40; ++i)
            ground.Carve(Anywhere(), 3);
        ground.Settle();
    }
    Vec2 Anywhere() { return {random.Range(1.0f, mapSize.x - 1), random.Range(1.0f, mapSize.y - 1)}; }

    Random random{7};
    Ground ground{{{0, 0}, mapSize}, 0, 0.5f, 0};
    PathFinder finder{ground};
};

void BuildGround(benchmark::State& state) {
    for (auto _ : state) {
        Ground ground({{0, 0}, mapSize}, 0, 0.5f, 0);
        ground.Settle();
    }
}
BENCHMARK(BuildGround)->Unit(benchmark::kMillisecond);

void FindPathAcrossTheMap(benchmark::State& state) {
    Town town;
    Path path;
    for (auto _ : state)
        town.finder.Find({1, town.random.Range(1.0f, 99.0f)}, {199, town.random.Range(1.0f, 99.0f)}, ~0u, path);
}
BENCHMARK(FindPathAcrossTheMap)->Unit(benchmark::kMicrosecond);

void FindShortPath(benchmark::State& state) {
    Town town;
    Path path;
    for (auto _ : state) {
        const Vec2 from = town.Anywhere();
        town.finder.Find(from, from + town.random.InCircle() * 12, ~0u, path);
    }
}
BENCHMARK(FindShortPath)->Unit(benchmark::kMicrosecond);

void CarveAndFillHole(benchmark::State& state) {
    Town town;
    for (auto _ : state) {
        const int hole = town.ground.Carve(town.Anywhere(), 3);
        town.ground.Settle();
        town.ground.Fill(hole);
        town.ground.Settle();
    }
}
BENCHMARK(CarveAndFillHole)->Unit(benchmark::kMicrosecond);

void WalkersCrossTheMap(benchmark::State& state) {
    App app{{.seed = 3}};
    Random& random = Random::Get();
    const auto anywhere = [&] { return Vec2{random.Range(1.0f, 199.0f), random.Range(1.0f, 99.0f)}; };
    const auto add = [&]<class T>(std::type_identity<T>, Vec2 place) {
        Object* object = NewObject("Thing");
        object->SetPosition(place);
        return object->Add<T>();
    };
    Object* field = NewObject("Field", nullptr, false);
    field->Add<NavSurface>()->size = mapSize;
    field->SetActive(true);
    for (int i = 0; i < 40; ++i) {
        auto* tower = add(std::type_identity<NavObstacle>(), anywhere());
        tower->radius = 3;
        tower->carves = true;
    }
    std::vector<NavAgent*> walkers;
    for (int i = 0; i < state.range(0); ++i)
        walkers.push_back(add(std::type_identity<NavAgent>(), anywhere()));

    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 2000 == 0) {
            state.PauseTiming();
            app.Frame(1 / 60.0f);
            for (NavAgent* walker : walkers)
                walker->SetDestination(anywhere());
            state.ResumeTiming();
        }
        app.Frame(1 / 60.0f);
    }
}
BENCHMARK(WalkersCrossTheMap)->Arg(400)->Arg(1264)->Unit(benchmark::kMicrosecond);

void RefreshSightOf200Units(benchmark::State& state) {
    const App app{{.seed = 3}};
    for (int i = 0; i < 200; ++i) {
        Object* seer = NewObject("Seer");
        seer->SetPosition({Random::Get().Range(0.0f, 164.0f), Random::Get().Range(0.0f, 164.0f), 0});
        seer->Add<SightCircle>()->radius = 7;
    }
    auto* grid = NewObject("Sight")->Add<SightGrid>();
    grid->layer = "Default";
    for (auto _ : state)
        grid->Refresh();
}
BENCHMARK(RefreshSightOf200Units)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
