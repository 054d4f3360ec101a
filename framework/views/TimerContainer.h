#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/core/Timer.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

// A countdown that is there only while it runs. It goes by the trusted clock, also while the game is closed.
class TimerContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override { UpdateUI(); }
    void OnDestroy() override { timer.reset(); }

    bool isCountingUp = false;  // shows the time since its start
    bool isSimplify = false;    // 02:05 below an hour, in place of 00:02:05
    engine::Ref<engine::Text> value;
    engine::Ref<engine::Image> progressBar;  // the share that is left; may be missing

    void StartTimer(std::int64_t startTime, std::int64_t completeTime);  // by the clock's total time
    void InstantComplete();
    engine::Event<> OnComplete;

private:
    void UpdateUI();
    void Complete();

    std::optional<Timer> timer;
};

}  // namespace framework
