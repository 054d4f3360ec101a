#include "tests/stage/Stage.h"

#include <cmath>
#include <gtest/gtest.h>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/data/Secrets.h"
#include "engine/language/Culture.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"

namespace engine {

Stage::Stage(AppOptions given, std::function<void()> prepare, double utc)
    : utc(utc),
      options(std::move(given)),
      prepare(std::move(prepare)),
      isKept(!options.data.empty()),
      services(std::make_unique<services::LocalServices>([this] { return serviceTime; },
                                                         isKept ? options.data / "services" : "")),
      listener([this](LogLevel level, const std::string& line) {
          // Errors of another Stage's game don't count here, but errors on other threads do.
          const bool isOthers = Singles::HasNow() && app && &Singles::Now() != &app->AllSingles();
          if (level != LogLevel::Error || isOthers)
              return;
          const std::lock_guard lock(errorLock);
          errors.push_back(line);
      }) {
    options.window = false;
    if (options.seed == 0)
        options.seed = 1;
    if (options.step == 0)
        options.step = 1 / 60.0f;
    if (options.data.empty())
        options.data = folder.Path() / "data";
    Begin();
}

Stage::~Stage() {
    app.reset();
    for (const std::string& error : errors)
        ADD_FAILURE() << "The log has an error that the test did not expect: " << error;
}

void Stage::Begin() {
    Culture::SetLocal("en-US");  // the machine's own culture would change numbers and texts
    app = std::make_unique<App>(options);
    Clock::Get().ReadDevice([this] { return utc; }, [this] { return sinceBoot; });
    if (!isKept)
        app->AllSingles().Put(
            std::make_unique<Secrets>(folder.Path() / "settings" / "secrets.json", Secrets::Missing::Create));
    services::Join(*app, *services);
    if (prepare)
        prepare();
    Scenes& scenes = Scenes::Get();
    if (!options.scene.empty())
        scenes.Load(options.scene);
}

void Stage::Pass(float seconds) {
    serviceTime += seconds;
    utc += seconds;
    sinceBoot += seconds;
}

void Stage::Frames(int count) {
    for (int i = 0; i < count && app; ++i) {
        Pass(options.step);
        app->Frame(options.step);
        if (const auto ending = AppState::Get().TakeEnding()) {
            if (ending->restart)
                Restart();
            else
                app.reset();
        }
    }
}

void Stage::Advance(Seconds time) {
    Frames(static_cast<int>(std::lround(std::ceil(time.count / options.step - 0.01f))));
}

bool Stage::Until(std::function<bool()> condition, Seconds limit) {
    app->MakeCurrent();
    const double end = sinceBoot + limit.count;
    while (!condition()) {
        if (sinceBoot >= end || !app)
            return false;
        Frames();
    }
    return true;
}

void Stage::Away(Seconds time) {
    app->MakeCurrent();
    AppState::Get().SetPaused(true);
    Pass(time.count);
    AppState::Get().SetPaused(false);
}

void Stage::Restart(Seconds closed) {
    app.reset();
    Pass(closed.count);
    Begin();
}

engine::Picture Stage::Picture() {
    app->MakeCurrent();
    return Cameras::Get().Picture();
}

std::vector<std::string> Stage::TakeErrors() {
    const std::lock_guard lock(errorLock);
    return std::exchange(errors, {});
}

}  // namespace engine
