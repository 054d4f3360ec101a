#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace engine::detail {

// One tween while it runs. What it changes is up to the derived class.
class TweenRun {
public:
    explicit TweenRun(const Referable* target);  // none: nobody's end ends it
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
    bool IsLost() const;  // what it changes, or its owner, has ended
    virtual bool Concerns(const LifePointer& who) const;
    double Length() const;  // with its delay and all repetitions; infinite without end

    void MoveTo(double now);  // a moment of its clock, or of its sequence: shows it, or ends there
    void Show(double time);   // how things stand so long after its beginning
    void End(bool done);      // calls whoever waits for that
    void Complete();
    void Revive();  // for another round of its sequence

    virtual void Forget();  // its calls, once it is over for good

    // Set before it begins.
    Ease ease;
    float seconds = 0, delay = 0;
    int times = 1;  // -1: without end
    bool back = false, realTime = false;
    double begin = 0;  // on its clock, or within its sequence
    std::vector<LifePointer> owners;
    std::vector<std::function<void()>> onDone, onEnd;

protected:
    virtual void Begin() {}                 // the start value is read now
    virtual void ShowShare(float share) {}  // of the way
    virtual void Rewind() {}                // between two rounds in the same direction
    virtual void Ended(bool done) {}
    virtual double Round() const { return seconds; }  // the length of one

private:
    bool IsBackwards(std::int64_t round) const { return back && round % 2 == 1; }

    const bool hasTarget;
    const LifePointer target;
    int holders = 0;
    std::int64_t round = 0;
    bool begun = false, running = true, completing = false;
};

}  // namespace engine::detail
