// Measures the speed of a large battle: 1,264 units of two players meet on an open field and fight until one side is
// gone or the time is over.
//     two_armies [seconds] [drawn] [all | tamed]
// "drawn": everything is on the screen. "all": the fighting units of all cards take part, not only fighters and
// archers. "tamed": the same units without their abilities. Only processor time counts, so that other programs hardly
// matter.

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <memory>
#include <string>
#include <string_view>

#include "bench/game/Armies.h"
#include "bench/game/Drawn.h"
#include "engine/core/App.h"
#include "engine/picture/Renderer.h"
#include "tests/memory/Allocations.h"

namespace game {
namespace {

constexpr int stepsPerSecond = 60, secondsPerLine = 5, longestSeconds = 600;

double Milliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// Returns the peak of the resident memory, not its present size. The search starts behind the six
// characters of the label and skips the blanks, so the number and its unit remain.
std::string Memory() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmHWM:"))
            return line.substr(line.find_first_not_of(" \t", 6));
    return "unknown";
}

class Steps {
public:
    // Counts and times are added, but the worst step is the larger of the two. This lets `Run`
    // build the total from its printed lines.
    void Add(const Steps& other) {
        count += other.count;
        sum += other.sum;
        worst = std::max(worst, other.worst);
        allocated += other.allocated;
        drawing += other.drawing;
    }
    double Mean() const { return sum / count; }

    int count = 0;
    double sum = 0, worst = 0, drawing = 0;  // in milliseconds; the time for drawing is only in `drawing`
    std::size_t allocated = 0;
};

// Separates drawing from the rest of a step. Two callbacks in the app's frame note the time before
// and after drawing, and `Step` subtracts the difference. The callbacks write to fields of this
// object, so it must stay in place while they are subscribed.
class Watch {
public:
    explicit Watch(engine::Stage& stage) : stage(stage) {
        const auto look = [this](engine::Phase phase, engine::Rank rank, double& moment) {
            // `this->` is needed, as plain `stage` would mean the constructor's parameter, which
            // the lambda does not capture. `moment` refers to a field, so the callback can still
            // use it after `look` has returned.
            return this->stage.app->Every(
                phase, [&moment] { moment = Milliseconds(); }, rank);
        };
        before = look(engine::Phase::Destruction, engine::Rank::Game, drawingBegins);
        after = look(engine::Phase::SceneChanges, engine::Rank::Engine, drawingEnds);
    }

    void Step(Steps& steps) {
        const std::size_t allocated = tests::Allocations();
        const double begin = Milliseconds();
        stage.Frames();
        const double drawing = drawingEnds - drawingBegins;
        // If a frame takes 5 ms and 2 ms of them are drawing, the step took 3 ms. Allocations are
        // not split this way: they include those made while drawing.
        const double took = Milliseconds() - begin - drawing;
        ++steps.count;
        steps.sum += took;
        steps.worst = std::max(steps.worst, took);
        steps.drawing += drawing;
        steps.allocated += tests::Allocations() - allocated;
    }

private:
    engine::Stage& stage;
    double drawingBegins = 0, drawingEnds = 0;
    // Declared after the two moments, so they are destroyed before the fields that their callbacks
    // write to.
    engine::Subscription before, after;
};

void Run(int seconds, bool isDrawn, Armies::Cards cards) {
    Armies armies(isDrawn, cards);
    if (isDrawn)
        engine::Renderer::Use(std::make_unique<engine::Renderer>(1334, 750));
    Watch watch(armies.field.stage);

    std::printf("%8s %6s %6s %9s %9s %12s %9s %9s %9s\n", "second", "left", "right", "mean ms", "worst ms",
                "allocations", "draw ms", "calls", "triangles");
    Steps all;
    // The end is checked only between two lines. A limit of 7 seconds gives two lines of 5
    // seconds, while a limit of 3 gives one line of 3.
    while (!armies.IsOver() && all.count < seconds * stepsPerSecond) {
        Steps line;
        // A copy, as the counters keep growing through the whole run; a line shows the difference
        // to it.
        const Drawn before = Drawn::All();
        for (int i = 0; i < std::min(secondsPerLine, seconds) * stepsPerSecond; ++i) {
            // Idle units get a target once a simulated second. This happens outside `watch.Step`,
            // so its cost is not in the measured time.
            if (i % stepsPerSecond == 0)
                armies.SendOn();
            watch.Step(line);
        }
        all.Add(line);
        // Whole-number division rounds down: 1,000 calls in 300 steps are shown as 3.
        const auto perStep = [&](std::size_t now, std::size_t then) { return (now - then) / line.count; };
        // The allocations are the sum of the line, while the calls, the triangles and the mean
        // times are per step.
        std::printf("%8d %6d %6d %9.3f %9.3f %12zu %9.3f %9zu %9zu\n", all.count / stepsPerSecond, armies.Count(0),
                    armies.Count(1), line.Mean(), line.worst, line.allocated, line.drawing / line.count,
                    perStep(Drawn::All().calls, before.calls), perStep(Drawn::All().triangles, before.triangles));
    }
    // The speed includes drawing: 4 ms for a step and 1 ms for drawing make 300 ms for 60 steps,
    // so about 3 simulated seconds a second.
    std::printf("%.0f simulated seconds a second; a step takes %.3f ms, the worst %.3f ms; memory %s\n",
                1000 / ((all.Mean() + all.drawing / all.count) * stepsPerSecond), all.Mean(), all.worst,
                Memory().c_str());
    // The renderer is released here, before `watch` and `armies` are destroyed at the end of the
    // function.
    engine::Renderer::Use(nullptr);
}

}  // namespace
}  // namespace game

// The words may come in any order, and a later one replaces an earlier one of its kind. A word
// that is none of the three names is read as the number of seconds.
int main(int count, char** words) {
    int seconds = game::longestSeconds;
    bool isDrawn = false;
    auto cards = game::Armies::Cards::Two;
    for (int i = 1; i < count; ++i)
        if (std::string_view(words[i]) == "drawn")
            isDrawn = true;
        else if (std::string_view(words[i]) == "all")
            cards = game::Armies::Cards::All;
        else if (std::string_view(words[i]) == "tamed")
            cards = game::Armies::Cards::Tamed;
        else
            seconds = std::atoi(words[i]);
    game::Run(seconds, isDrawn, cards);
}
