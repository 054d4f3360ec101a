/*
 * Finds the dearest frame while a finger swipes through a long list of quests. The benchmark
 * writes a quest config into its own content, starts the app with local services, waits for the
 * menu and opens the quests there. It then swipes and reports the highest processor time of a
 * frame as the time of the iteration. A last check turns the result into an error if the swipes
 * did not get to the end of the list.
 */
#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/OwnContent.h"

namespace framework {
namespace {

constexpr float step = 1 / 60.0f;

// Scrolls through 200 quests from the first to the last. Measures the slowest frame, which must stay below 4 ms.
void ScrollQuests(benchmark::State& state) {
    app::RegisterClasses();
    const OwnContent content;
    engine::Json quests = engine::Json::array();
    for (int i = 0; i < 200; ++i)
        quests.push_back(
            {{"id", "quest_" + std::to_string(i)},
             {"questType", "killEnemy"},
             {"chestType", i % 2 ? "Battle" : "Gold"},
             {"keysAmount", 1},
             {"maxProgressValue", 200},
             {"progressCount", i},
             {"localizationKey", "QUEST_ENEMIES"},
             {"askedValue", 200},
             {"rewards", {{{"id", "award_gold"}, {"amount", 10 * i}}, {{"id", "award_chest"}, {"amount", i % 4}}}}});
    content.Write(
        "records/quests/QuestsConfig.json",
        engine::Json{{"type", "QuestsConfig"}, {"blockConfigs", {{{"id", "main_quests"}, {"quests", quests}}}}}.dump());
    const engine::TempFolder folder;
    engine::App app({.scene = "Start", .content = content.Path(), .data = folder.Path(), .window = false});
    services::LocalServices services([] { return engine::Clock::Get().Utc(); });
    services::Join(app, services);
    engine::Scenes::Get().Load("Start");
    // Takes the processor time of this thread for one frame, in seconds. The nanosecond part can
    // be negative: from 1.9 s to 2.1 s, the sum is 1 - 0.8 = 0.2.
    const auto frame = [&app] {
        timespec begin{}, end{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &begin);
        app.Frame(step);
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &end);
        return static_cast<double>(end.tv_sec - begin.tv_sec) + static_cast<double>(end.tv_nsec - begin.tv_nsec) / 1e9;
    };
    while (!engine::Scenes::Get().Named("MenuScene"))
        frame();
    QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenFragment(CoreFragmentKind::Quests);
    for (int i = 0; i < 180; ++i)
        frame();
    engine::Finger finger(app);
    const engine::Vec2 from = finger.Find("List").pixels.min + engine::Vec2{200, 60};
    int frames = 0;
    for (auto _ : state) {
        double dearest = 0;
        // A swipe moves the finger from 0 to 275 pixels in 12 frames, and one more frame follows
        // the release: 80 swipes make 1,040 timed frames.
        for (int swipe = 0; swipe < 80; ++swipe) {
            finger.Press(from);
            for (int i = 0; i < 12; ++i, ++frames) {
                finger.Move(from + engine::Vec2{0, 25.0f * static_cast<float>(i)});
                dearest = std::max(dearest, frame());
            }
            finger.Release();
            dearest = std::max(dearest, frame());
        }
        state.SetIterationTime(dearest);
    }
    // Only `quest_0` has a progress of 0, so its text marks the end of the list. The whole text is
    // compared, so 10/200 does not match.
    bool isAtEnd = false;
    for (const engine::Widget& widget : engine::VisibleWidgets(app))
        isAtEnd |= widget.text == "0/200";
    if (!isAtEnd)
        state.SkipWithError("the finger has not reached the last quest");
}
// With manual time, the library reports what `SetIterationTime` was given, not the length of the
// whole run. A second iteration would begin where the first has left the list.
BENCHMARK(ScrollQuests)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
}  // namespace framework
