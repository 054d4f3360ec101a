#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <numeric>
#include <vector>

#include "app/Classes.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/Rows.h"

namespace framework {
namespace {

constexpr float frame = 1 / 60.0f;
constexpr float speed = 30;  // canvas units a frame: a fast swipe

class NumberRow : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title); }
    void Show(int number) { title->text = "Player " + std::to_string(number); }
    engine::Ref<engine::Text> title;
};

// A ranking of the kit's rows, as players swipe through it.
class Ranking {
public:
    Ranking() : app({.seed = 1, .step = frame, .data = "/tmp/list-bench", .window = false}) {
        static const bool registered = [] {
            app::RegisterClasses();
            engine::Classes::Get().Add<NumberRow>("NumberRow");
            return true;
        }();
        benchmark::DoNotOptimize(registered);
        const engine::Json list = engine::Json::parse(R"({"template": "common/Canvas", "children": [
            {"name": "List", "template": "kit/VerticalList", "children": [{"name": "View", "children": [{"name": "Content",
                "components": [{"type": "Rows"}], "children": [
                    {"name": "Sample", "template": "kit/Row", "components": [{"type": "NumberRow"}]}]}]}]}]})");
        engine::Object* top = engine::Instantiate(&engine::Template::Read(list, "templates/ranking")->Root());
        view = top->GetBelow<engine::ScrollView>().front();
        rows = top->GetBelow<Rows>().front();
        app.Frame(frame);
    }

    void Scroll(benchmark::State& state) {
        for (int i = 0; i < 10; ++i)
            app.Frame(frame);
        const float length = static_cast<float>(state.range(0)) * 80;
        for (auto _ : state) {
            float& place = view->content->position.y;
            place = place + speed < length ? place + speed : 0;
            app.Frame(frame);
        }
        state.counters["rows"] = static_cast<double>(view->content->Owner()->Children().size());
    }

    engine::App app;
    engine::ScrollView* view;
    Rows* rows;
};

void ScrollRows(benchmark::State& state) {
    Ranking ranking;
    std::vector<int> numbers(static_cast<std::size_t>(state.range(0)));
    std::iota(numbers.begin(), numbers.end(), 1);
    ranking.rows->Show<NumberRow>(numbers);
    ranking.Scroll(state);
}
BENCHMARK(ScrollRows)->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace framework
