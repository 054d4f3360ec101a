#pragma once

#include <memory>

#include "engine/core/TaskList.h"
#include "foundation/Block.h"

namespace framework {

// Runs what belongs to no scene and no feature.
class AsyncExecutor {
public:
    // Runs out in game time.
    class Timer {
    public:
        explicit Timer(float time);
        bool Elapsed() const;

    private:
        double end;
    };

    static AsyncExecutor& Instance();
    void DisposeInstance() { tasks.StopAll(); }  // nothing that waits is called any more

    void ExecuteAsync(engine::Task<> routine) { tasks.Start(std::move(routine)); }
    void ExecuteDelayed(foundation::Block<> block, float delay);  // real seconds
    std::unique_ptr<Timer> StartTimer(float time) const { return std::make_unique<Timer>(time); }

private:
    engine::TaskList tasks;
};

}  // namespace framework
