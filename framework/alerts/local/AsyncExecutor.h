#pragma once

#include <memory>

#include "engine/core/TaskList.h"
#include "foundation/Block.h"

namespace framework {

// Runs tasks that belong to neither a scene nor a feature.
class AsyncExecutor {
public:
    // Measures game time, in seconds.
    class Timer {
    public:
        explicit Timer(float time);
        bool Elapsed() const;

    private:
        double end;
    };

    static AsyncExecutor& Instance();
    void DisposeInstance() { tasks.StopAll(); }

    void ExecuteAsync(engine::Task<> routine) { tasks.Start(std::move(routine)); }
    void ExecuteDelayed(foundation::Block<> block, float delay);  // delay: in real seconds
    std::unique_ptr<Timer> StartTimer(float time) const { return std::make_unique<Timer>(time); }

private:
    engine::TaskList tasks;
};

}  // namespace framework
