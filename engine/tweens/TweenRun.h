#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace engine::detail {

class TweenRun {
public:
    explicit TweenRun(const Referable* target);  // null: the tween doesn't depend on any object
    TweenRun(const TweenRun&) = delete;
    TweenRun& operator=(const TweenRun&) = delete;
    virtual ~TweenRun() = default;

    static void* operator new(std::size_t size) { return TakeMemory(size); }
    static void operator delete(void* memory, std::size_t size) { GiveMemory(memory, size); }
    void Hold() { ++holders; }
    void Release() {
        if (--holders == 0)
            delete this;
    }

    bool IsRunning() const { return running; }
    bool IsLost() const;  // true: its target or one of its owners has been destroyed
    virtual bool Concerns(const LifePointer& who) const;
    double Length() const;  // with the delay and all runs; infinite for an endless tween

    // Shows the state at this time of its clock, or of its sequence, and ends the tween if it is over.
    void MoveTo(double now);
    void Show(double time);  // shows the state that is reached this many seconds after the beginning
    void End(bool done);     // `done` is false if the tween was stopped
    void Complete();
    void Revive();  // makes it ready for another run of its sequence

    virtual void Forget();  // drops its callbacks; call this when it won't run again

    // The settings, which may only change before the tween begins.
    Ease ease;
    float seconds = 0, delay = 0;
    int times = 1;  // -1: endless
    bool back = false, realTime = false;
    double begin = 0;  // when it begins: the time on its clock, or within its sequence
    std::vector<LifePointer> owners;
    std::vector<std::function<void()>> onDone, onEnd;

protected:
    virtual void Begin() {}                 // reads the start value
    virtual void ShowShare(float share) {}  // shows this share of the change
    virtual void Rewind() {}                // called between two runs in the same direction
    virtual void Ended(bool done) {}
    virtual double RoundLength() const { return seconds; }

private:
    bool IsBackwards(std::int64_t round) const { return back && round % 2 == 1; }

    const bool hasTarget;
    const LifePointer target;
    int holders = 0;
    std::int64_t round = 0;
    bool begun = false, running = true, completing = false;
};

}  // namespace engine::detail
