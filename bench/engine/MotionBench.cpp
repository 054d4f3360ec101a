#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/data/TempFolder.h"
#include "engine/motion/Classes.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/picture/Classes.h"

namespace engine {
namespace {

Skeleton* Figure(const char* who, const char* clip) {
    auto* skeleton = NewObject("Figure")->Add<Skeleton>();
    skeleton->data = Assets::Get().LoadNow<SkeletonData>(who);
    skeleton->Play(clip, true);
    return skeleton;
}

void PoseOneFigure(benchmark::State& state) {
    RegisterPictures();
    RegisterMotion();
    const TempFolder data;
    const App app{{.seed = 1, .data = data.Path() / "data"}};
    Skeleton* fighter = Figure("skeletons/fighter", "run_1");
    for (auto _ : state) {
        float& time = fighter->Now()->time;
        time = time > 0.4f ? 0 : time + 0.001f;
        benchmark::DoNotOptimize(fighter->Bounds());
    }
}
BENCHMARK(PoseOneFigure);

// Figures that nobody sees still play their clips, because the blow of an attack is an event in its clip.
void FrameOfFiguresUnseen(benchmark::State& state) {
    RegisterPictures();
    RegisterMotion();
    const TempFolder data;
    App app{{.seed = 1, .data = data.Path() / "data"}};
    for (int i = 0; i < state.range(0); ++i)
        Figure("skeletons/fighter", "attack_1");
    for (auto _ : state)
        app.Frame(1 / 60.0f);
}
BENCHMARK(FrameOfFiguresUnseen)->Arg(400)->Arg(1264)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
