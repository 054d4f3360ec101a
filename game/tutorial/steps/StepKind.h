#pragma once

#include <type_traits>

#include "engine/core/Waits.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialParams.h"

namespace game {

enum class StepTrait { None, Fast, Shadowed };

// A step whose work is a function; most steps are made this way. If the function returns a task, the next step begins
// when the task ends, otherwise one frame later. `params` are the parameters that the step accepts.
template <auto work, StepTrait trait, const std::string_view*... params>
class StepKind : public TutorialStep {
public:
    bool IsFastRun() const override { return trait == StepTrait::Fast || TutorialStep::IsFastRun(); }
    bool IsShadowed() const override { return trait == StepTrait::Shadowed; }

    std::vector<std::string_view> RequireParam() const override { return {*params...}; }

    engine::Task<> InvokeStep(const TutorialData& lesson) override {
        if constexpr (std::is_same_v<decltype(work(*this, lesson)), engine::Task<>>) {
            co_await work(*this, lesson);
        } else {
            work(*this, lesson);
            co_await engine::NextFrame();
        }
    }
};

}  // namespace game
