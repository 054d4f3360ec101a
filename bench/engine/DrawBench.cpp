#include <benchmark/benchmark.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/map/DrawList.h"
#include "engine/map/SpriteView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Classes.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/SpriteAtlas.h"

namespace engine {
namespace {

// As many sprites as in a battle, all visible. Their objects are children of one object, as in a scene.
class Crowd {
public:
    explicit Crowd(int count, bool sameDepth = false) : app({.seed = 1, .step = 1 / 60.0f, .data = "/tmp/draw-bench"}) {
        RegisterPictures();
        const char* names[] = {"tree_1", "rock_1", "bush_1", "prop_1"};
        Object* map = NewObject("Map");
        for (int i = 0; i < count; ++i) {
            Object* object = NewObject("Unit", map);
            const float y = static_cast<float>(i * 37 % 1000) / 100;
            object->SetPosition({static_cast<float>(i * 53 % 1700) / 100, y, sameDepth ? 0 : y});
            auto* view = object->Add<SpriteView>();
            view->sprite = Assets::Get().LoadNow<Sprite>(std::string("sprites/meadow/") + names[i % 4]);
            view->sorting = "Units";
        }
        Object* eye = NewObject("Camera");
        eye->SetPosition({8, 5});
        camera = eye->Add<Camera>();
        app.Frame(1 / 60.0f);
    }

    App app;
    Camera* camera = nullptr;
};

void GatherAndSort(benchmark::State& state) {
    const Crowd crowd(1800, state.range(0) != 0);
    std::size_t seen = 0;
    for (auto _ : state)
        seen = DrawList::Get().Seen(*crowd.camera).size();
    state.counters["seen"] = static_cast<double>(seen);
}
BENCHMARK(GatherAndSort)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
