#pragma once

#include <cstdint>
#include <memory>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class Timer;
}

namespace game {

// Counts down to a moment of the trusted clock. When it has come, it hides itself.
class TimerContainer : public engine::Component {
public:
    TimerContainer();
    ~TimerContainer() override;

    void Describe(engine::Archive& archive) override;
    void OnUpdate() override { UpdateUI(); }

    void StartTimer(std::int64_t startTime, std::int64_t completeTime);  // seconds of TimeModule::TotalTime
    void InstantComplete();                                              // nothing while it does not run
    engine::Event<> OnComplete;

    bool isSimplify = false;  // without hours, where there are none

private:
    void UpdateUI();
    void Complete();

    engine::Ref<engine::Text> value;
    std::unique_ptr<framework::Timer> timer;
};

}  // namespace game
