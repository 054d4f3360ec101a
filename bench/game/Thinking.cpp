// Measures how much time the computer players need for their decisions. Three of them play the last battle of the
// campaign. Every few seconds, they are switched off or on: the difference is their part of a step.

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <vector>

#include "app/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/ai/FsmAgent.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/players/PlayerController.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

constexpr int gambitsBoard = 17, battles = 12;
constexpr int stretch = 180;  // frames until the computer players are switched off or on again

// Processor time of this thread, so time spent waiting or in other threads does not count. 2 s and
// 500,000 ns give 2,000.5.
double Milliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// Members without bot data or without a controller are left out. The pointers belong to the
// battle's own list, so they are fetched anew for each switch instead of being kept across frames.
std::vector<const Member*> Computers() {
    std::vector<const Member*> computers;
    for (const auto& member : BattleManager::Players())
        if (member->BotFsmData && member->PlayerController)
            computers.push_back(member.get());
    return computers;
}

// Off destroys the agent, and on adds a new one with the member's bot data; nothing is carried
// over from the old agent. Calls must alternate, beginning with off.
void SetThinking(bool isOn) {
    for (const Member* computer : Computers()) {
        engine::Object& owner = *computer->PlayerController->Owner();
        if (isOn)
            owner.Add<FsmAgent>()->data = computer->BotFsmData;
        else
            engine::DestroyNow(owner.Get<FsmAgent>());
    }
}

class Steps {
public:
    void Measure(engine::Stage& stage) {
        const double begin = Milliseconds();
        stage.Frames(stretch);
        sum += Milliseconds() - begin;
        count += stretch;
    }
    // Without a measurement, the count of 0 is replaced by 1 and the mean is 0.
    double Mean() const { return sum / std::max(count, 1); }

private:
    double sum = 0;
    int count = 0;
};

// Adds up the stretches of all battles. Stretches with and without agents take turns, so both
// means cover early and late parts of a battle. If they are 2.0 and 1.5 ms, thinking costs 0.5 ms,
// or 25 %.
void Run() {
    Steps thinking, thoughtless;
    std::size_t computers = 0;
    for (int seed = 1; seed <= battles; ++seed) {
        engine::Stage stage({.seed = static_cast<std::uint32_t>(seed)}, LoadGameData);
        engine::NewObject("Loaders")->Add<LoaderController>();
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(gambitsBoard));
        stage.Until(BattleManager::IsRunning);
        // The first stretch after the start is not measured.
        stage.Frames(stretch);
        computers = Computers().size();
        while (BattleManager::IsRunning()) {
            thinking.Measure(stage);
            // A battle can end within a stretch, so its state is checked before the agents are
            // touched. The same holds before they are switched on again, which makes each round
            // begin with thinking players.
            if (!BattleManager::IsRunning())
                break;
            SetThinking(false);
            thoughtless.Measure(stage);
            if (BattleManager::IsRunning())
                SetThinking(true);
        }
    }
    const double cost = thinking.Mean() - thoughtless.Mean();
    std::printf("%zu computers: a step takes %.4f ms, of which they think for %.4f ms: %.1f %%\n", computers,
                thinking.Mean(), cost, 100 * cost / thinking.Mean());
}

}  // namespace
}  // namespace game

int main() {
    app::RegisterClasses();
    game::Run();
}
