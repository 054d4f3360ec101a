/*
 * Times frames of an app without a window while a ranking of 100 or 10,000 players scrolls. The
 * benchmark writes its own row template and scene, loads them, hands the ranks to `Rows` and runs
 * ten more frames before the clock starts. An iteration then moves the list by one swipe and runs
 * one frame, so the results for the two lengths can be compared directly.
 */
#include <benchmark/benchmark.h>
#include <numeric>
#include <vector>

#include "app/Classes.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/Rows.h"
#include "tests/framework/started/OwnContent.h"

namespace framework {
namespace {

constexpr float frame = 1 / 60.0f;
constexpr float swipe = 30;  // canvas units a frame

class Player : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title); }
    void Show(int rank) { title->text = "Player " + std::to_string(rank); }
    engine::Ref<engine::Text> title;
};

// Scrolls through a ranking. The time of a frame must not depend on the ranking's length.
void ScrollRanking(benchmark::State& state) {
    // The library may call this function several times to find the number of iterations, so the
    // classes are registered in a static initialiser, which runs once per process.
    static const bool registered = [] {
        app::RegisterClasses();
        engine::Classes::Get().Add<Player>();
        return true;
    }();
    benchmark::DoNotOptimize(registered);
    const OwnContent content;
    content.Write("templates/player.json", R"({"template": "kit/Row", "components": [{"type": "Player"}]})");
    content.Write("scenes/Ranking.json", R"({"objects": [{"name": "Top", "template": "common/Canvas", "children": [
        {"name": "List", "template": "kit/VerticalList", "children": [{"name": "View", "children": [
            {"name": "Content", "components": [{"type": "Rows"}], "children": [{"name": "A", "template": "player"}]}]}]}]}]})");
    engine::App app({.seed = 1, .step = frame, .content = content.Path(), .data = "/tmp/list-bench", .window = false});
    engine::Scenes::Get().Load("Ranking");
    app.Frame(frame);

    std::vector<int> ranks(static_cast<std::size_t>(state.range(0)));
    std::iota(ranks.begin(), ranks.end(), 1);
    auto* rows = engine::Scenes::Get().Find<Rows>();
    rows->Show<Player>(ranks);
    for (int i = 0; i < 10; ++i)
        app.Frame(frame);
    // This is a reference, so the assignment in the loop moves the list itself.
    float& place = engine::UiRect::Of(*rows->Owner())->position.y;
    const float length = static_cast<float>(ranks.size()) * 90;
    for (auto _ : state) {
        // With 100 ranks, the length is 9,000 units: from 0, the place climbs in steps of 30 to
        // 8,970 and then jumps back, a round of 300 frames.
        place = place + swipe < length ? place + swipe : 0;
        app.Frame(frame);
    }
    state.counters["rows"] = static_cast<double>(rows->Owner()->GetBelow<Player>().size());
}
BENCHMARK(ScrollRanking)->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace framework
