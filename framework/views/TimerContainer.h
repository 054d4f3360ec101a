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

// Shows a timer, and hides itself when that ends.
class TimerContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override { UpdateUI(); }
    void OnDestroy() override { timer.reset(); }

    bool isCountingUp = false;
    bool isSimplify = false;  // true: below one hour, shows 02:05 instead of 00:02:05
    engine::Ref<engine::Text> value;
    engine::Ref<engine::Image> progressBar;  // shows the share of time that is left; null: there is no bar

    // Times are in seconds of TimeModule::TotalTime.
    void StartTimer(std::int64_t startTime, std::int64_t completeTime);
    void InstantComplete();
    engine::Event<> OnComplete;

private:
    void UpdateUI();
    void Complete();

    std::optional<Timer> timer;
};

}  // namespace framework
