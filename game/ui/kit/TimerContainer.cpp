#include "game/ui/kit/TimerContainer.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/core/Timer.h"
#include "game/common/P.h"

namespace game {

TimerContainer::TimerContainer() = default;
TimerContainer::~TimerContainer() = default;

void TimerContainer::Describe(engine::Archive& archive) { archive("isSimplify", isSimplify).Needs("Time", value); }

void TimerContainer::StartTimer(std::int64_t startTime, std::int64_t completeTime) {
    timer.reset();
    if (startTime >= completeTime)
        return Complete();
    timer = std::make_unique<framework::Timer>(static_cast<double>(std::max<std::int64_t>(startTime, 0)),
                                               static_cast<double>(completeTime),
                                               foundation::Block<>{this, &TimerContainer::Complete});
    Owner()->SetActive(true);
    UpdateUI();
}

void TimerContainer::InstantComplete() {
    if (!timer || timer->Stopped())
        return;
    timer->Complete();
    timer->Tick();
}

void TimerContainer::UpdateUI() {
    if (!timer || timer->Tick())
        return;
    constexpr std::int64_t hour = 3600;
    const std::int64_t left = std::max<std::int64_t>(timer->TimerValue(), 0);
    value->text = P::Get().FormatTime(left, !isSimplify || left >= hour);
}

void TimerContainer::Complete() {
    Owner()->SetActive(false);
    OnComplete.Raise();
}

}  // namespace game
